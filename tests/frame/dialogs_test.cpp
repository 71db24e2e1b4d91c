#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/dialogs/game_quit_ui_form.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/dialogs/input_field_confirm_ui_form.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "kit/pop_ups/pop_up_services.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int kPleaseConfirm = 228, kRemoveMember = 866, kYes = 230, kCancel = 231, kReachLevel = 844;

struct Dialogs : testing::Test, tests::TestApp {
  Dialogs() { StartWithoutForms(); }
  ~Dialogs() override { EXPECT_THAT(errors, IsEmpty()); }

  ConfirmUIForm& Confirm() { return *app.ui.ShowUIForms<ConfirmUIForm>(); }
  auto Note(std::string word) {
    return [this, word] { notes += word + " "; };
  }

  std::string notes;
};

TEST_F(Dialogs, TheBlockerCountsAndGoesBackToItsEarlierOrder) {
  OccludeUIForm::Show(context, "a");
  Confirm().SetGreenButton(kYes, Note("yes"));
  OccludeUIForm::Show(context, "b");
  Tap("_GreenButton");
  EXPECT_EQ(notes, "");

  OccludeUIForm::Close(context, "a");
  EXPECT_THAT(Forms(), ElementsAre("OccludeUIForm", "ConfirmUIForm"));
  OccludeUIForm::Close(context, "b");
  OccludeUIForm::Close(context, "one too many");
  EXPECT_THAT(Forms(), ElementsAre("ConfirmUIForm"));

  OccludeUIForm::Show(context, "c");
  EXPECT_TRUE(OccludeUIForm::IsOcclude(context));
  EXPECT_EQ(logged.back(), "OccludeUIFormShow c -- 1");
}

TEST_F(Dialogs, TheWaitingSignStaysUntilItsLastClose) {
  GlobalLoadingUIForm::Close(context);
  engine::Hold first = GlobalLoadingUIForm::Wait(context), second = GlobalLoadingUIForm::Wait(context);
  first.End();
  EXPECT_THAT(Forms(), ElementsAre("GlobalLoadingUIForm"));
  second.End();
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Dialogs, ARestartResetsBothCounts) {
  engine::Hold oldBlock = OccludeUIForm::Block(context, "old"), oldWait = GlobalLoadingUIForm::Wait(context);
  app.Afresh();
  EXPECT_FALSE(OccludeUIForm::IsOcclude(context));

  engine::Hold block = OccludeUIForm::Block(context, "new"), wait = GlobalLoadingUIForm::Wait(context);
  oldBlock.End();
  oldWait.End();
  EXPECT_THAT(Forms(), ElementsAre("OccludeUIForm", "GlobalLoadingUIForm"));
  block.End();
  wait.End();
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Dialogs, ASecondPromptRisesFromTheStartForAWholeSecond) {
  ErrorPromptUIForm::Prompt(context, kReachLevel, "20");
  Wait(0.5);
  EXPECT_EQ(TextOf("_Text"), "You have to reach level 20 first.");
  EXPECT_NEAR(Child("_Text").Position().y, 150, 0.1);

  app.ui.ShowUIForms<ErrorPromptUIForm>()->Init("{0}");
  EXPECT_NEAR(Child("_Text").Position().y, 0, 0.1);
  Step(59);
  EXPECT_EQ(TextOf("_Text"), "{0}");
  Step();
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Dialogs, AnAnswerRunsBeforeTheCloseCallbacksAndMovesThePopUpsOn) {
  auto& queue = Get<PopUpServices>();
  queue.AddPopUp(
      {"Test"}, 1, [](auto&) { return true; }, [this](auto&) { notes += "next "; }, false);
  queue.InitPopUp("Test");
  Confirm().SetInfo(kPleaseConfirm, kRemoveMember, true, Note("closed"), "Ann");
  Confirm().SetInfo(kPleaseConfirm, kRemoveMember, true, Note("again"), "Bob");
  Confirm().SetGreenButton(kYes, Note("yes"));
  Confirm().SetBlueButton(kCancel, Note("cancel"));
  EXPECT_EQ(TextOf("_Info"), "Remove Bob from the team?");
  EXPECT_FALSE(Child("_RedButton").Active());

  Tap("_BlueButton");
  EXPECT_EQ(notes, "cancel closed again next ");
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Dialogs, TheAnswersOfAnEarlierQuestionAreForgotten) {
  Confirm().SetGreenButton(kYes, Note("delete"));
  app.ui.CloseALLUIForms(false);
  Confirm().SetGreenButton(kYes, Note("ok"));
  Tap("_GreenButton");
  EXPECT_EQ(notes, "ok ");
}

TEST_F(Dialogs, AnInsistingQuestionIgnoresBackKeyAndBackdrop) {
  Confirm().SetInfo(kPleaseConfirm, kRemoveMember, false);
  Back();
  Tap({10, 10});
  EXPECT_THAT(Forms(), ElementsAre("ConfirmUIForm"));
  Confirm().SetInfo(kPleaseConfirm, kRemoveMember, true);
  Back();
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Dialogs, AnAnswerMayRestartTheGameAndAskAgain) {
  Confirm().SetInfo(kPleaseConfirm, kRemoveMember, true, Note("closed"));
  Confirm().SetRedButton(kYes, [this] {
    app.Afresh();
    Confirm().SetGreenButton(kYes, Note("new"));
  });
  Tap("_RedButton");
  Wait(0.5);
  Tap("_GreenButton");
  EXPECT_EQ(notes, "closed new ");
}

TEST_F(Dialogs, TheGreenAnswerNeedsItsWordInAnyCase) {
  auto& form = *app.ui.ShowUIForms<InputFieldConfirmUIForm>();
  form.SetInfo(271, 274);
  form.SetInputFieldLanguageID(273);
  form.SetGreenButton(
      275, [this](const std::string& typed) { notes = typed; }, "delete");
  const auto& face = Child("_GreenButton").Need<engine::Image>("Face");
  const auto type = [this](std::string_view letters) {
    Tap("InputField");
    scene.input.Type(letters);
    Step();
  };

  type("DELET");
  Tap("_GreenButton");
  EXPECT_EQ(notes, "");
  EXPECT_NE(face.material, nullptr);

  type("E");
  EXPECT_EQ(face.material, nullptr);
  Tap("_GreenButton");
  EXPECT_EQ(notes, "DELETE");
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Dialogs, OnlyTheQuitButtonQuits) {
  app.ui.ShowUIForms<GameQuitUIForm>();
  Tap("_Close");
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_FALSE(platform.quitWanted);
  app.ui.ShowUIForms<GameQuitUIForm>();
  Tap("_Play");
  EXPECT_TRUE(platform.quitWanted);
}

}  // namespace
}  // namespace game
