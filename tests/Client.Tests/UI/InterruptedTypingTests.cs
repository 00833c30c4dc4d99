using Engine;
using VYRClient;

namespace ClientTests;

public sealed class InterruptedTypingTests : ZoneGame
{
    [Theory]
    [InlineData("chat")]
    [InlineData("box")]
    [InlineData("connection")]
    public void Who_types_on_after_his_field_has_gone_stays_where_he_is(string lost)
    {
        Enter();
        if (lost == "box")
            PopUpInputBox.Show("", "", 20);
        else
            WidgetHudChatExpand.StartTyping();
        Frames(3);
        Assert.True(GameManager.IsTyping);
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
    public void Who_presses_keys_again_and_again_is_heard_after_a_few_seconds()
    {
        Enter();
        WidgetHudChatExpand.StartTyping();
        Frames(3);
        UIManager.Hide<WidgetHudChatExpand>();
        TypeOn();
        var place = Me.Transform.Position;
        TypeOn();
        TypeOn();
        Assert.NotEqual(place, Me.Transform.Position);
    }

    [Fact]
    public void Who_closes_a_box_for_a_text_himself_walks_at_once()
    {
        Enter();
        PopUpInputSmallBox.Show("", "", "");
        Frames(3);
        Assert.True(GameManager.IsTyping);
        var place = Me.Transform.Position;
        // The first press only leaves the field.
        Press(Key.Escape);
        Press(Key.Escape);
        Until(() => UIManager.Shown<PopUpInputSmallBox>() == null, 1);
        TypeOn();
        Assert.NotEqual(place, Me.Transform.Position);
    }
}
