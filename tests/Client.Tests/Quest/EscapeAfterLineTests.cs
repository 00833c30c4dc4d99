using Engine;
using VYRClient;

namespace ClientTests;

public sealed class EscapeAfterLineTests : QuestGame
{
    [Fact]
    public void A_talk_that_was_there_before_the_line_was_left_closes_with_the_next_Escape()
    {
        EnterAt(10011, Village, 94, 120);
        Until(() => Zone.FindCharacterByCharId(Elder) != null);
        UIManager.Open<PopupInventory>();
        Pass(1);
        ZonePlayer.Instance.Pick(Zone.FindCharacterByCharId(Elder), isAuto: false, isInteraction: true);
        Frames(2);
        Press(Key.Enter);
        Input.FeedText("I go");
        Pass(8);
        Assert.True(UI.isTalkingNPC && GameManager.IsTyping);
        Press(Key.Escape);
        Pass(0.4f);
        Press(Key.Escape);
        Pass(0.4f);
        Assert.False(UI.isTalkingNPC);
    }

    [Fact]
    public void A_merchant_who_has_waited_for_a_line_is_not_left_by_the_Escape_meant_for_the_chat()
    {
        EnterAt(10022, Village, 116, 92);
        Until(() => Zone.FindCharacterByCharId(2002) != null);
        ZonePlayer.Instance.Pick(Zone.FindCharacterByCharId(2002), isAuto: false, isInteraction: true);
        Press(Key.Enter);
        Input.FeedText("one moment");
        Pass(9);
        Press(Key.Escape);
        Until(() => UIManager.Shown<WindowNpcShop>() != null, 3);
        Pass(0.2f);
        Press(Key.Escape);
        Pass(0.3f);
        Assert.NotNull(UIManager.Shown<WindowNpcShop>());
    }
}
