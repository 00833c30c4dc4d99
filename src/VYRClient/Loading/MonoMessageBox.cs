using Engine;

namespace VYRClient;

/// <summary>The loading scene's own message box, for use while the game's UI is missing or covered.</summary>
public class MonoMessageBox : Component, IEachFrame
{
    public delegate void OnButtonCallback();
    public delegate bool OnCheckAutoClose();

    static readonly string[] dotMark = [".", "..", "..."];

    public Label? labeltitle, labelMsg;
    public SceneObject? goBtnOK, goBtnCancle, goBtnConfirm;
    public Label? textBtnOK, textBtnCancle, textBtnConfirm;

    OnButtonCallback? onOK, onCancle, onConfirm;
    OnCheckAutoClose? onCheckAutoClose;
    /// <summary>Runs when Escape is pressed, at most once per message.</summary>
    OnButtonCallback? backButtonHandler;
    float dotMarkShowingTime;
    string beforeDotMarkMsgText = "";

    /// <summary>Shows a question with two buttons. The box closes by itself when <paramref name="onCheckAutoClose"/> returns true.</summary>
    public void ShowMessageBox(string title, string message, string ok, string cancel,
        OnButtonCallback? onOK, OnButtonCallback? onCancle, OnCheckAutoClose? onCheckAutoClose)
    {
        this.onOK = onOK;
        // Sets onCheckAutoClose before the call of Show, which reads it.
        this.onCheckAutoClose = onCheckAutoClose;
        Show(title, message, onCancle, onConfirm: null);
        SetButtons(ok, cancel, confirm: ""); // hides the confirm button
        // Escape runs the callback of the cancel button, but leaves the box open.
        backButtonHandler = onCancle;
    }

    /// <summary>Shows a message with one button. <paramref name="onCheckAutoClose"/> is ignored.</summary>
    public void ShowMessageBox(string title, string message, string confirm, OnButtonCallback? onConfirm, OnCheckAutoClose? onCheckAutoClose)
    {
        // Keeps the previous question's onCheckAutoClose, which can close this message too.
        Show(title, message, onCancle: null, onConfirm);
        SetButtons("", "", confirm);
        backButtonHandler = onConfirm;
    }

    public void ApplyDotMark(bool show)
    {
        dotMarkShowingTime = 0;
        beforeDotMarkMsgText = show && labelMsg != null ? labelMsg.Text : "";
    }

    public void CloseMessageBox()
    {
        backButtonHandler = null;
        onCancle = null;
        onConfirm = null;
        ApplyDotMark(show: false);
        Object.SetActive(false);
    }

    [Operation]
    public void OnClickOk() => Press(ref onOK);
    [Operation]
    public void OnClickCancel() => Press(ref onCancle);
    [Operation]
    public void OnClickConfirm() => Press(ref onConfirm);

    public void EachFrame()
    {
        if (onCheckAutoClose is not null)
        {
            if (onCheckAutoClose())
            {
                CloseMessageBox();
                return;
            }
            dotMarkShowingTime += Clock.Delta;
            SetText(labelMsg, beforeDotMarkMsgText + dotMark[(int)dotMarkShowingTime % dotMark.Length]);
        }
        // Escape runs backButtonHandler only once. The box stays open unless the handler closes it.
        if (Input.WentDown(Key.Escape))
            Press(ref backButtonHandler, closes: false);
    }

    void Show(string title, string message, OnButtonCallback? onCancle, OnButtonCallback? onConfirm)
    {
        Object.SetActive(true);
        SetText(labeltitle, title);
        SetText(labelMsg, message);
        this.onCancle = onCancle;
        this.onConfirm = onConfirm;
        // Reads the message from labelMsg, so the label must be set first.
        ApplyDotMark(show: onCheckAutoClose is not null);
    }

    void SetButtons(string ok, string cancel, string confirm)
    {
        SetButton(goBtnOK, textBtnOK, ok);
        SetButton(goBtnCancle, textBtnCancle, cancel);
        SetButton(goBtnConfirm, textBtnConfirm, confirm);
    }

    void Press(ref OnButtonCallback? action, bool closes = true)
    {
        var pressed = action;
        action = null;
        pressed?.Invoke();
        // Closes last, so a callback must not open this box again. LoadingManager.ShowMessageBox runs the answer a frame later.
        if (closes)
            CloseMessageBox();
    }

    static void SetButton(SceneObject? button, Label? label, string text)
    {
        SetText(label, text);
        if (button != null)
            button.SetActive(text.Length > 0);
    }

    static void SetText(Label? label, string text)
    {
        if (label != null)
            label.Text = text;
    }
}
