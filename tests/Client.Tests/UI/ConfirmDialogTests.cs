/*
 * Checks that a question gives its callback one answer, whether it is closed by its corner
 * control, the back key, a replacement, a zone change or a lost connection. Kinds pairs a way to
 * open each box with the key of its closing control, so the tests can loop over them. The
 * callbacks go through Hear into a shared list, and Expect compares that list with the wanted
 * answers and empties it for the next step. Enter must run before a question is opened.
 */
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The callback of a question runs exactly once, however the question closes.</summary>
public sealed class ConfirmDialogTests : ZoneGame
{
    /// <summary>
    /// Filled by Hear and emptied by Expect, so an answer left over from one step would show up in
    /// the next.
    /// </summary>
    readonly List<string> _answers = [];

    /// <summary>Each kind of question, with the key of the control that closes it without an answer.</summary>
    (string Name, string Corner, Func<string, UIBase?> Ask)[] Kinds =>
    [
        ("shared box", "bt_close", question => PopUpMessageBox.Show("", question, PopUpMessageBox.ePopupType.OkCancel, (result, _) => Hear(question, result))),
        ("own box", "bt_close", question => PopUpMessageBox.ShowByCreate("", question, PopUpMessageBox.ePopupType.OkCancel, (result, _) => Hear(question, result))),
        ("price", "btn_close", question => PopUpPrice.ShowOne("", question, PopUpPrice.ePriceType.Gold, result => Hear(question, result), "500")),
        ("text", "bt_Cancel2", question => PopUpInputBoxOkCancel.Show("", question, PopUpInputBoxOkCancel.ePopupType.OkCancel, (_, result) => Hear(question, result))),
        ("short text", "btn_out", question => PopUpInputSmallBox.Show("", question, "", (_, result) => Hear(question, result))),
        ("share", "btn_cancel", question => PopupCurrency.Show(question, eCurrencyType.Gold, (result, _, _) => Hear(question, result), "", "", 10, 5, bRate: false)),
        ("part of a stack", "btn_out", question => PopupItemDevide.Show(question, new Item { mId = 1, itemId = 9001, count = 5 }, (result, _) => Hear(question, result), "", "")),
        ("talk", "btn_cancel", question =>
        {
            // The return value is not used here; the new box is taken as the last one of its type
            // in the UI list.
            PopupTalkAsking.CreateAskingUI(new NPCTalkTriggerData { message = question }, (result, _) => Hear(question, result));
            return UI.GetUIList().OfType<PopupTalkAsking>().Last();
        }),
        ("quest", "btn_cancel", question =>
        {
            PopupQuestAsking.CreateAskingUI(DataManager.Instance.GetQuestData(20041)!, (result, _) => Hear(question, result));
            return UI.GetUIList().OfType<PopupQuestAsking>().Last();
        }),
    ];

    /// <summary>
    /// The boxes have different result enums, so the answer is kept as text: question "first"
    /// closed with Cancel becomes "first Cancel".
    /// </summary>
    void Hear<T>(string question, T result) where T : struct, Enum => _answers.Add($"{question} {result}");

    /// <summary>
    /// Both sides are sorted, so the order in which boxes close does not matter, but a missing or
    /// doubled answer changes the list and fails.
    /// </summary>
    void Expect(params string[] answers)
    {
        // The extra frames give a late or second callback time to arrive before the comparison.
        Frames(3);
        Assert.Equal(answers.Order(), _answers.Order());
        _answers.Clear();
    }

    [Fact]
    public void Closing_a_question_counts_as_cancel()
    {
        Enter();
        foreach (var (name, corner, ask) in Kinds)
        {
            ask(name)!.OnUIEvent(corner, UIEventType.Click, null!);
            Expect($"{name} Cancel");
            ask(name);
            Frames(1);
            Assert.True(UI.OnBtnBack());
            Expect($"{name} Cancel");
        }
    }

    [Fact]
    public void A_question_that_replaces_another_cancels_the_first()
    {
        Enter();
        // The three kinds left out are not expected to give up their first question when a second
        // one opens.
        foreach (var (name, corner, ask) in Kinds.Where(kind => kind.Name is not ("own box" or "talk" or "quest")))
        {
            ask("first");
            var box = ask("second");
            Expect("first Cancel");
            box!.OnUIEvent(corner, UIEventType.Click, null!);
            Expect("second Cancel");
        }
    }

    [Fact]
    public void Open_questions_are_cancelled_when_the_zone_changes_or_the_connection_is_lost()
    {
        Enter();
        foreach (var (name, _, ask) in Kinds)
            ask(name);
        // All kinds are open at once here, so one zone change has to produce one Cancel for each
        // of them.
        Play(Stage.Travel(Meadow));
        Expect([.. Kinds.Select(kind => $"{kind.Name} Cancel")]);
        foreach (var (name, _, ask) in Kinds)
            ask(name);
        Pipe.Cut();
        Until(() => Sees("UINetworkTryFastLogin"));
        Expect([.. Kinds.Select(kind => $"{kind.Name} Cancel")]);
    }

    /// <summary>The callback of a closed question may ask again, and the new question stays open.</summary>
    [Fact]
    public void A_question_opened_by_the_callback_of_a_closed_question_stays_open()
    {
        Enter();
        PopUpMessageBox.Show("", "first", PopUpMessageBox.ePopupType.OkCancel, (_, _) => PopUpMessageBox.Show("", "again", PopUpMessageBox.ePopupType.Ok));
        Press(Box!, "bt_close");
        Assert.Equal(("again", true), (BoxMessage, IsBoxShown));
    }
}
