using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The callback of a question runs exactly once, however the question closes.</summary>
public sealed class ConfirmDialogTests : ZoneGame
{
    readonly List<string> _answers = [];

    /// <summary>Each kind of question, with the key of the control that closes it without an answer.</summary>
    (string Name, string Corner, Func<string, UIBase?> Ask)[] Kinds =>
    [
        ("shared box", "bt_close", who => PopUpMessageBox.Show("", who, PopUpMessageBox.ePopupType.OkCancel, (result, _) => Hear(who, result))),
        ("own box", "bt_close", who => PopUpMessageBox.ShowByCreate("", who, PopUpMessageBox.ePopupType.OkCancel, (result, _) => Hear(who, result))),
        ("price", "btn_close", who => PopUpPrice.ShowOne("", who, PopUpPrice.ePriceType.Gold, result => Hear(who, result), "500")),
        ("text", "bt_Cancel2", who => PopUpInputBoxOkCancel.Show("", who, PopUpInputBoxOkCancel.ePopupType.OkCancel, (_, result) => Hear(who, result))),
        ("short text", "btn_out", who => PopUpInputSmallBox.Show("", who, "", (_, result) => Hear(who, result))),
        ("share", "btn_cancel", who => PopupCurrency.Show(who, eCurrencyType.Gold, (result, _, _) => Hear(who, result), "", "", 10, 5, bRate: false)),
        ("part of a stack", "btn_out", who => PopupItemDevide.Show(who, new Item { mId = 1, itemId = 9001, count = 5 }, (result, _) => Hear(who, result), "", "")),
        ("talk", "btn_cancel", who =>
        {
            PopupTalkAsking.CreateAskingUI(new NPCTalkTriggerData { message = who }, (result, _) => Hear(who, result));
            return UI.GetUIList().OfType<PopupTalkAsking>().Last();
        }),
        ("quest", "btn_cancel", who =>
        {
            PopupQuestAsking.CreateAskingUI(DataManager.Instance.GetQuestData(20041)!, (result, _) => Hear(who, result));
            return UI.GetUIList().OfType<PopupQuestAsking>().Last();
        }),
    ];

    void Hear<T>(string who, T result) where T : struct, Enum => _answers.Add($"{who} {result}");

    void Expect(params string[] answers)
    {
        Frames(3);
        Assert.Equal(answers.Order(), _answers.Order());
        _answers.Clear();
    }

    [Fact]
    public void Closing_a_question_is_a_no()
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
    public void A_question_that_takes_the_place_of_another_answers_it()
    {
        Enter();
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
    public void Nobody_waits_for_an_answer_beyond_the_zone_or_the_connection()
    {
        Enter();
        foreach (var (name, _, ask) in Kinds)
            ask(name);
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
    public void Who_asks_again_after_a_no_is_seen()
    {
        Enter();
        PopUpMessageBox.Show("", "first", PopUpMessageBox.ePopupType.OkCancel, (_, _) => PopUpMessageBox.Show("", "again", PopUpMessageBox.ePopupType.Ok));
        Press(Box!, "bt_close");
        Assert.Equal(("again", true), (BoxMessage, IsBoxShown));
    }
}
