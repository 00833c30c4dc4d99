/*
 * Plays a level 30 hero around the spot (16, 98) in the village and watches when CardFlightBtn
 * appears, vanishes and reacts to presses. EnterAtTheGate puts the hero there and returns once the
 * card is shown; the tests then walk, travel, reconnect, take a quest or change the language.
 * Since the card follows such changes over several frames, they wait with Until, often with a
 * limit. The last test works on the card's geometry instead.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests when the card above the guard of the west gate, with which players buy a flight, is shown and takes clicks.</summary>
public sealed class FlightOfferTests : QuestGame
{
    const string Button = "CardFlightBtn/btn_select";

    static bool IsOffered => UIManager.IsShown<CardFlightBtn>();

    void EnterAtTheGate()
    {
        Enter(new Hero { Level = 30, ZoneId = Village, At = new Vector2(16, 98) });
        Until(() => IsOffered);
    }

    [Fact]
    public void A_player_buys_a_flight_with_the_card_above_the_guard()
    {
        EnterAtTheGate();
        Stage.Give(Gold, 150);
        Click(Button);
        Click("bt_Cancel2");
        Assert.Empty(Sent<CS_BuyFlightTicket>());
        Click(Button);
        Click("bt_Ok2");
        Until(() => Me.IsFlight);
        // 150 gold were given and 50 remain, so the cancelled first attempt must not have cost
        // anything.
        Assert.Equal(50, Purse);
        Until(() => !IsOffered, 5);
    }

    [Fact]
    public void The_flight_card_disappears_when_the_player_leaves_and_returns_with_him()
    {
        EnterAtTheGate();
        Play(Stage.StepTo(30, 98));
        Until(() => !IsOffered, 2);
        Play(Stage.StepTo(16, 98));
        Until(() => IsOffered, 2);
        Play(Stage.Travel(Meadow));
        Assert.False(IsOffered);
        Play(Stage.Travel(Village, 16, 98));
        Until(() => IsOffered);
        // After the connection is cut, the card has to come back and, as the click below shows,
        // its button has to work.
        CutLine();
        Until(() => IsOffered);
        Click(Button);
    }

    [Fact]
    public void The_flight_card_is_hidden_while_a_quest_needs_the_guard()
    {
        const int talkToTheGuard = 10061;
        EnterAtTheGate();
        Stage.GiveQuest(talkToTheGuard);
        Click("btn_quest_accept");
        Until(() => !IsOffered, 2);
        Stage.FinishQuest(talkToTheGuard);
        Until(() => IsOffered, 2);
    }

    [Fact]
    public void The_flight_card_adapts_to_a_new_language()
    {
        EnterAtTheGate();
        WindowOption.SetLanguage("English");
        // The card stays open through the change, so its label has to be renewed in place.
        Seconds(1);
        Assert.Equal("Around the Bay", UIManager.Find<CardFlightBtn>()!.GetLabel("lbl_select_destName"));
    }

    [Fact]
    public void The_flight_card_ignores_clicks_until_the_player_has_seen_it()
    {
        Enter(new Hero { Level = 30, ZoneId = Village, At = new Vector2(30, 98) });
        Stage.HeadFor(16, 98);
        // Stops as soon as the button exists, to catch the moment in which it must still refuse
        // presses.
        Until(() => ScreenQuery.Objects(Button).Count > 0);
        Assert.False(ScreenQuery.Objects(Button).Exists(ScreenQuery.CanBePressed));
        Click(Button);
        Assert.True(UIManager.IsShown<PopUpPrice>());
    }

    [Fact]
    public void The_flight_card_takes_no_clicks_beside_it_or_on_the_HUD()
    {
        EnterAtTheGate();
        Seconds(1);
        var plate = ScreenQuery.Objects(Button).Single().GetComponent<Widget>()!;
        // Half the plate's size, scaled to pixels, leads from its center to a corner: 200 by 60 at
        // 1 pixel per unit gives an offset of (100, 30). The checks then probe 3 pixels inside and
        // outside.
        var corner = CenterOf(plate.Object) + new Vector2(plate.Width, plate.Height) / 2 * UIRoot.PixelsPerUnit;
        Assert.True(UIEvents.IsOverWidget(corner - new Vector2(3)));
        Assert.False(UIEvents.IsOverWidget(corner + new Vector2(3)));

        var autoPlay = ScreenQuery.Objects("btn_autoplay").Single();
        var card = UIManager.Find<CardFlightBtn>()!;
        // Without this, the card would be moved back to the guard before the check.
        card.GetComponent<UIFollowTarget>()!.Enabled = false;
        // Shifting the card by the distance between the two buttons lays its plate right over the
        // autoplay button, which must still be pressable.
        card.Transform.Position += autoPlay.Transform.Position - plate.Transform.Position;
        Frames(1);
        Assert.True(ScreenQuery.CanBePressed(autoPlay));
    }
}
