/*
 * Sends a chat line during a locked scene and checks that the scene's message soon gives way. The
 * line is either a whisper to an unknown name, or a typed /w command.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class UllaSceneTests : SocialGame
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_line_that_is_refused_in_a_scene_says_why_at_once(bool byServer)
    {
        EnterAlone();
        WidgetHudChatExpand.StartTyping();
        Pass(0.5f);
        var panel = UIManager.Shown<WidgetHudChatExpand>()!;
        if (byServer)
        {
            panel.SetWhisperTarget("Nobody", 0);
            Pass(0.5f);
            Press(panel.GetUIEventObjectMust<InputField>("obj_whisperContents").Object);
        }
        LockUIScreen.ShowUIScreen();
        PopupHudMessageBox.Show("a line of the story", 3, 0);
        Pass(0.5f);
        Input.FeedText(byServer ? "hello" : "/w Willa hello");
        Pass(0.3f);
        Press(Key.Enter);
        var at = 0;
        // The counter ends one above the number of waits, so "at < 6" allows at most four, or 0.4
        // s.
        while (at++ < 100 && Sees("a line of the story"))
            Pass(0.1f);
        Pass(0.5f);
        Assert.True(at < 6, $"after {at / 10f} s {LastTexts()}");

        static string LastTexts() => string.Join(" | ", Seen.Texts().TakeLast(4));
    }
}
