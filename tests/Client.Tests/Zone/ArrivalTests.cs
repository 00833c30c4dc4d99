/*
 * Sends a hero walking to a merchant, distracts him on the way and checks whether the shop still
 * opens when he arrives. The text of each case selects the distraction, and an unknown text would
 * act like "nothing".
 */
using VYRClient;

namespace ClientTests;

/// <summary>Whoever turns to something else on his way to a merchant has that in hand when he arrives.</summary>
public sealed class ArrivalTests : DungeonGame
{
    const int Weaponsmith = 2002;

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("a window that was closed again", true)]
    [InlineData("news", true)]
    [InlineData("nothing but the open bag", true)]
    [InlineData("a window", false)]
    [InlineData("a window over a popup", false)]
    [InlineData("a question", false)]
    [InlineData("the chat", false)]
    public void The_shop_opens_only_for_who_still_waits_for_it(string turnsTo, bool opens)
    {
        Enter(new Hero { Level = 40, At = new(96, 84) });
        // These two are opened before the walk starts; the other distractions come 0.2 seconds
        // into it.
        if (turnsTo == "a window over a popup")
            UIManager.Open<PopupHudRena>();
        if (turnsTo == "nothing but the open bag")
            Click("btn_inventory");
        ZonePlayer.Instance.Pick(Shown(Player.Zone.Actors.Find(actor => actor.Record.characterId == Weaponsmith)!), false, true);
        Pass(0.2f);
        switch (turnsTo)
        {
            // Opened and closed while he walks, so it must not count against the shop on arrival.
            case "a window that was closed again":
                UIManager.Open<WindowMailBox>();
                Pass(0.5f);
                PressBack();
                break;
            case "news": PopupHudMessageBoxWith.Show("A raid opens", "", 20, false); break;
            case "a window" or "a window over a popup": UIManager.Open<WindowMailBox>(); break;
            case "a question": Question.Ask("UIConfirm", "Throw it away?", static () => { }); break;
            case "the chat": WidgetHudChatExpand.StartTyping(); break;
        }
        // Leaves time for the rest of the walk, so that a closed shop means a refusal and not a
        // late arrival.
        Pass(9);
        Assert.Equal(opens, UI.GetUIList().Exists(ui => ui is MerchantWindow { IsShow: true }));
        // Whatever he turned to must still be open: the shop may not close or replace it.
        Assert.Equal((turnsTo is "a window" or "a window over a popup", turnsTo == "a question", turnsTo == "the chat"),
            (IsShown(UIName.WINDOW_MAIL_BOX), IsBoxShown, IsShown(UIName.WIDGET_HUD_CHAT_EXPAND)));
    }
}
