/*
 * Creates a new box for each message, fills and styles it, then hands it to UIManager's stack of
 * notices, which times it. Text, colour and size all go to the one label under MsgKey. Closing and
 * deletion come from QueuedNotice.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows progress in a quest, such as the number of killed monsters.</summary>
public class PopupHudMessageBoxQuestProgress : QueuedNotice
{
    const string MsgKey = "la_msg";
    const float ShowSeconds = 2, MinSecondsOfPrevious = 1;

    public static PopupHudMessageBoxQuestProgress? Show(string? message)
    {
        var box = UIManager.Instance.CreateUI<PopupHudMessageBoxQuestProgress>();
        // Without a box nothing is queued, and the caller gets null.
        if (box == null)
            return null;
        box.SetBox(message);
        box.SetTextColor(Color.White);
        box.SetTextSize(PopupHudMessageBox.defaultSize);
        // Replaces the previous notice once it has been visible for MinSecondsOfPrevious.
        UIManager.AddStackableUI(box, ShowSeconds, MinSecondsOfPrevious);
        return box;
    }

    public void SetBox(string? message) => SetLabel(MsgKey, message);
    public void SetTextColor(Color color) => SetLabelColor(MsgKey, color);
    [PublicAPI] public void SetTextColor(eFontColor color) => SetTextColor(UIAssist.ColorTypeToColor(color));

    /// <summary>
    /// The size passes through ClampSize, so the label may get another one than asked for. A
    /// missing label is skipped.
    /// </summary>
    public void SetTextSize(int size)
    {
        var label = GetUIEventObject<Label>(MsgKey);
        if (label != null)
            label.FontSize = PopupHudMessageBox.ClampSize(size);
    }
}
