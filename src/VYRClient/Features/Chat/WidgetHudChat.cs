/*
 * Each message appears at full opacity and starts a coroutine that waits and then fades the line
 * out. The coroutine is kept in a field, so that a newer message can stop it and get its own full
 * time on screen.
 */
using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Shows the last received whisper on the HUD for some seconds.</summary>
public class WidgetHudChat : UIVYRWidget
{
    const float StaySeconds = 5, FadeSeconds = 1;

    Label uiLastChatMsg = null!;
    Widget uiWidget = null!;
    Coroutine? coCloseChatList;

    SceneObject uiChatList => uiWidget.Object;

    public void OnChatMsg(string text)
    {
        if (Markup.Strip(text) is not { Length: > 0 } plain)
            return;
        uiLastChatMsg.Text = TextParser.EscapeTags(plain);
        // Stops a fade that an earlier message began; otherwise it would go on lowering the alpha
        // set below.
        if (uiChatList.GetComponent<TweenAlpha>() is { } fading)
            fading.Enabled = false;
        uiWidget.Alpha = 1;
        StopCoroutine(coCloseChatList);
        coCloseChatList = uiChatList.ActiveInHierarchy ? StartCoroutine(CloseChatList()) : null;
    }

    protected override void OnInit()
    {
        uiLastChatMsg = GetUIEventObjectMust<Label>("lbl_linetext");
        uiWidget = GetUIEventObjectMust<Widget>("obj_chatline");
        uiLastChatMsg.Text = "";
        uiWidget.Alpha = 0;
    }

    IEnumerator CloseChatList()
    {
        yield return Waiters.Seconds(StaySeconds);
        TweenAlpha.Begin(uiChatList, FadeSeconds, alpha: 0);
    }
}
