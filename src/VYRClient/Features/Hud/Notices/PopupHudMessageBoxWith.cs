using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A notice with a title. The player can close it before it expires.</summary>
public class PopupHudMessageBoxWith : UIPopup3
{
    const float TitleRise = 30, Height = 132, HeightOfTitle = 72, HeightOfLine = 32;

    /// <summary>Maximum width of a text that fits on one line on every screen, in canvas units.</summary>
    const float LineWidth = 590;

    Coroutine? coWaitClose;
    Vector3? _textPlace;
    bool isDontClose;

    public override bool LeavesGameInFront => true;

    public static PopupHudMessageBoxWith? Show(PopupHudMessageBoxWith_Notice notice) => Show(notice.title, notice.msg, notice.time, isDontClose: false);

    /// <param name="isDontClose">true to ignore clicks on the close button, false to close the box on a click</param>
    public static PopupHudMessageBoxWith? Show(string? title, string? message, float time, bool isDontClose)
    {
        var box = UIManager.Open<PopupHudMessageBoxWith>();
        if (box != null)
            box.SetBox(title, message, time, isDontClose);
        return box;
    }

    public void SetBox(string? title, string? message, float time, bool isDontClose)
    {
        SetLabel("lbl_title", title);
        SetLabel("la_msg", message);
        var hasOnlyTitle = string.IsNullOrEmpty(message);
        var background = GetUIEventObjectMust<Sprite>("spr_ground");
        var text = GetUIEventObjectMust<Label>("la_msg");
        _textPlace ??= text.Transform.LocalPosition;
        var hasOneLine = !hasOnlyTitle && text.MeasureWidth() <= LineWidth;
        var unusedHeight = hasOneLine ? HeightOfLine : 0;
        // Puts a single line where the first of two lines would be.
        text.Transform.LocalPosition = _textPlace.Value + new Vector3(0, unusedHeight / 2, 0);
        // Reduces the background's height if the message is short or missing.
        var height = hasOnlyTitle ? HeightOfTitle : Height - unusedHeight;
        background.SetSize(background.Width, height);
        background.Transform.LocalPosition = new(0, (Height - height) / 2, 0);
        GetUIEventObjectMust<Label>("lbl_title").Transform.LocalPosition = new(0, hasOnlyTitle ? (Height - HeightOfTitle) / 2 : TitleRise, 0);
        this.isDontClose = isDontClose;
        coWaitClose?.Stop();
        coWaitClose = Object.ActiveInHierarchy ? StartCoroutine(CoWaitClose(time)) : null;
        UpdateAnchor("btn_Close");
    }

    public void Close()
    {
        coWaitClose?.Stop();
        coWaitClose = null;
        // Removes the box from the stack. Otherwise, the next press of the back key would only close it again.
        UIManager.Instance.RemoveStack(ID);
        Object.SetActive(false);
    }

    public override void Lock(bool isLock) => throw new NotSupportedException("A notice cannot be locked");

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close" && !isDontClose)
            Close();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        isCallShowForNextUIWhenProcessBackBtn = false;
    }

    IEnumerator CoWaitClose(float time)
    {
        yield return Waiters.Seconds(time);
        Close();
    }
}
