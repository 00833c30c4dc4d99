using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tells of progress in a quest. Several in a row have their time one after the other.</summary>
public class PopupHudMessageBoxQuestProgress : UIHudNotice, UIManager.IStackableUI
{
    const string MsgKey = "la_msg";
    const float Seconds = 2, Wait = 1;

    public float timeOnPlay { get; set; }
    public int prevStackableUID { get; set; }
    public bool isClose { get; set; }

    public static PopupHudMessageBoxQuestProgress? Show(string? message)
    {
        var box = UIManager.Instance.CreateUI<PopupHudMessageBoxQuestProgress>(UIName.POPUP_HUD_MESSAGE_BOX_QUEST_PROGRESS);
        if (box == null)
            return null;
        box.SetBox(message);
        box.SetTextColor(Color.White);
        box.SetTextSize(PopupHudMessageBox.defaultSize);
        UIManager.AddStackableUI(box, Seconds, Wait);
        return box;
    }

    public void SetBox(string? message) => SetLabel(MsgKey, message);
    public void SetTextColor(Color color) => SetLabelColor(MsgKey, color);
    public void SetTextColor(eFontColor color) => SetTextColor(UIAssist.ColorTypeToColor(color));

    public void SetTextSize(int size)
    {
        var label = GetUIEventObject<Label>(MsgKey);
        if (label != null)
            label.FontSize = PopupHudMessageBox.ClampSize(size);
    }

    public void Close() => UIManager.Instance.DeleteUI(ID);

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        SetTextColor(UIAssist.HexToColor("#FBEDE0FF"));
    }

    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    /// <summary>The back key is meant for what lies behind it.</summary>
    protected override void OnInit() => IsCanBackBtn = false;
    protected override void OnAutoClose() => Close();
}
