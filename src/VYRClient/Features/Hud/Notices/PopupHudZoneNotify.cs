using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The banner with the name of the area that the player has entered.</summary>
public class PopupHudZoneNotify : UIPopup1
{
    const float ShowSeconds = 5, Height = 112, HeightOfName = 76;

    AreaSettingData? areaData;
    string extraMsg = "";

    public static PopupHudZoneNotify? Show(PopupHudZoneNotify_Notice notice) => Show(notice.zoneId, notice.areaId, extraMsg: "");

    public static PopupHudZoneNotify? Show(int zoneId, int areaId, string extraMsg)
    {
        if (UIManager.Instance.CreateUI<PopupHudZoneNotify>() is not { } banner)
            return null;
        banner.extraMsg = extraMsg;
        if (!banner.SetArea(zoneId, areaId))
        {
            banner.ShowEnd(); // deletes the banner
            return null;
        }
        banner.Show((int)UIPopupQueue.ePopupQueueType.Immediately);
        return banner;
    }

    /// <summary>Puts the banner on the HUD's layer, so that both are hidden together.</summary>
    public override void Init(int uiID, string uiName)
    {
        base.Init(uiID, uiName);
        AddChild(UIManager.eUIPanelType.Widget, Object, setAnchor: true);
    }

    public bool SetArea(int zoneId, int areaId)
    {
        areaData = DataManager.Instance.GetZoneSettingData(zoneId)?.areaSettingData.Find(area => area.areaId == areaId);
        return SetLabels(areaData);
    }

    public bool SetLabels(AreaSettingData? area)
    {
        var name = Localization.Get(area?.areaNameKey);
        if (area is null || string.IsNullOrEmpty(name))
            return false;
        SetLabel("lbl_name", name + extraMsg);
        var message = Localization.Get(area.areaNotifyKey);
        SetLabel("lbl_notify", message);
        var background = GetUIEventObjectMust<Sprite>("spr_ground");
        var height = string.IsNullOrEmpty(message) ? HeightOfName : Height;
        background.SetSize(background.Width, height);
        background.Transform.LocalPosition = new(0, (Height - height) / 2, 0);
        return true;
    }

    public void ShowEnd()
    {
        // Does nothing if the banner has already been deleted.
        if (this != null)
            UIManager.Instance.DeleteUI(ID);
    }

    public override void Show()
    {
        base.Show();
        // Starts the timer on UIManager, because a timer on the banner would stop when the banner is hidden.
        UIManager.Instance.Later(ShowSeconds, ShowEnd);
        StartCoroutine(HudUtil.ShowFor(Object, ShowSeconds)); // only fades the banner out
    }

    public override void Refresh() => SetLabels(areaData);

    protected override void OnInit()
    {
        IsPlayOpenSound = false;
        IsCanBackBtn = false;
    }
}
