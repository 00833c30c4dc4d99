/*
 * Checks what two presses of Escape do when an NPC talk starts while the player is typing: after
 * the second, the talk must be closed.
 */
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
        // Both states must hold at once, or the presses below would not test their order.
        Assert.True(UI.isTalkingNPC && GameManager.IsTyping);
        Press(Key.Escape);
        Pass(0.4f);
        Press(Key.Escape);
        Pass(0.4f);
        Assert.False(UI.isTalkingNPC);
    }
}
