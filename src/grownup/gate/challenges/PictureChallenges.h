#pragma once

#include "engine/base/EnumNames.h"
#include "grownup/gate/ui/AgeGateViewUi.h"

// Questions in words that are answered by tapping a picture. Its button's caption is the answer.
namespace Vexly::AgeGates::Challenges {

class PictureChallenge : public AgeGateChallenge {
protected:
    using AgeGateViewUi = UI::AgeGateViewUi;
    using VUIButton = Vexly::UI::VUIButton;

    bool IsComplete(const std::string&) const override { return !_answer.empty(); }

    std::vector<Engine::Ref<VUIButton>> _buttons;
};

/// "Tap the grey heart."
class ShapeChallenge : public PictureChallenge {
public:
    enum class Shapes { Triangle, Square, Circle, Heart };
    friend constexpr auto EnumNames(Shapes) {
        using enum Shapes;
        return std::to_array<Engine::EnumName<Shapes>>(
            {{Triangle, "Triangle"}, {Square, "Square"}, {Circle, "Circle"}, {Heart, "Heart"}});
    }
    enum class Colours { Black, Grey, White };
    friend constexpr auto EnumNames(Colours) {
        using enum Colours;
        return std::to_array<Engine::EnumName<Colours>>({{Black, "Black"}, {Grey, "Grey"}, {White, "White"}});
    }

    void SetUp(AgeGateViewUi& ui, const Engine::TablePtr& parameters) override;
    void Reset() override;

protected:
    virtual void SetLocalizedShapeQuestion(const std::string& colorShape);
};

/// The same beside a picture of the app behind the gate.
class ShapeImageChallenge : public ShapeChallenge {
public:
    void SetUp(AgeGateViewUi& ui, const Engine::TablePtr& parameters) override;

protected:
    void SetLocalizedShapeQuestion(const std::string& colorShape) override;
};

/// "Tap the T-shirt with the apple." There are two attempts, whatever the request says.
class ExitGateChallenge : public PictureChallenge {
public:
    enum class ChallengeGraphic { Apple, Cloud, Flower, Heart, House, Leaf, Airplane, Star, Sun };
    friend constexpr auto EnumNames(ChallengeGraphic) {
        using enum ChallengeGraphic;
        return std::to_array<Engine::EnumName<ChallengeGraphic>>({{Apple, "Apple"},
                                                                  {Cloud, "Cloud"},
                                                                  {Flower, "Flower"},
                                                                  {Heart, "Heart"},
                                                                  {House, "House"},
                                                                  {Leaf, "Leaf"},
                                                                  {Airplane, "Airplane"},
                                                                  {Star, "Star"},
                                                                  {Sun, "Sun"}});
    }

    /// By the names above, letter case ignored. Others are left out.
    explicit ExitGateChallenge(const std::vector<std::string>& images);

    int GetMaxRetryCount() const override { return 2; }
    void SetUp(AgeGateViewUi& ui, const Engine::TablePtr& parameters) override;
    void Reset() override;

protected:
    void Follow(AgeGateViewUi& ui);
    bool IsValidResponse(const std::string& input) override;
    virtual void SetLocalizedChallengeGraphicQuestion(const std::string& graphic);

    Engine::Ref<AgeGateViewUi> _ui;

private:
    void ReportQuestion(const std::string& images) const;

    std::vector<ChallengeGraphic> _graphics;
};

/// "To see Animals of the Sea, tap the T-shirt with the apple."
class ExitGateImageChallenge : public ExitGateChallenge {
public:
    using ExitGateChallenge::ExitGateChallenge;

    void SetUp(AgeGateViewUi& ui, const Engine::TablePtr& parameters) override;

protected:
    void SetLocalizedChallengeGraphicQuestion(const std::string& graphic) override;

private:
    std::string _appName;
};

}  // namespace Vexly::AgeGates::Challenges
