/*
 * Checks that keys typed on after a text field vanished do not steer the hero, and that steering
 * comes back later. Each test enters the zone, focuses a field, closes it in some way and compares
 * the hero's position around TypeOn. A field that closes by itself holds the keys back for a
 * while, whereas one closed by the player frees them at once.
 */
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class InterruptedTypingTests : ZoneGame
{
    [Theory]
    [InlineData("chat")]
    [InlineData("box")]
    [InlineData("connection")]
    public void Keys_typed_after_a_text_field_was_closed_do_not_move_the_hero(string lost)
    {
        Enter();
        if (lost == "box")
            PopUpInputBox.Show("", "", 20);
        else
            WidgetHudChatExpand.StartTyping();
        Frames(3);
        Assert.True(GameManager.IsTyping);
        // Taken while the field still has the focus, so a later difference can come only from keys
        // after it closed.
        var place = Me.Transform.Position;
        if (lost == "connection")
        {
            Stage.CutConnection();
            Until(() => IsBoxShown);
        }
        else if (lost == "box")
        {
            UIManager.Hide<PopUpInputBox>();
        }
        else
        {
            UIManager.Hide<WidgetHudChatExpand>();
        }
        TypeOn();
        Assert.Equal((null, place), (GameManager.FocusedInput, Me.Transform.Position));
    }

    [Fact]
    public void Keys_move_the_hero_again_a_few_seconds_after_a_text_field_was_closed()
    {
        Enter();
        WidgetHudChatExpand.StartTyping();
        Frames(3);
        UIManager.Hide<WidgetHudChatExpand>();
        // This first round falls into the pause after closing, so the position is read after it
        // and movement is expected from the next two rounds.
        TypeOn();
        var place = Me.Transform.Position;
        TypeOn();
        TypeOn();
        Assert.NotEqual(place, Me.Transform.Position);
    }

    [Fact]
    public void The_hero_can_walk_at_once_after_the_player_closes_an_input_box()
    {
        Enter();
        PopUpInputSmallBox.Show("", "", "");
        Frames(3);
        Assert.True(GameManager.IsTyping);
        var place = Me.Transform.Position;
        // The first press only takes the focus from the text field.
        Press(Key.Escape);
        Press(Key.Escape);
        Until(() => UIManager.Shown<PopUpInputSmallBox>() == null, 1);
        TypeOn();
        Assert.NotEqual(place, Me.Transform.Position);
    }
}
