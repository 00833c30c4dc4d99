using Engine;

namespace VYRClient;

/// <summary>The button to enter the guild's open raid.</summary>
[OptionalKeys("btn_drop")]
public class WidgetHudRaid : UIVYRWidget
{
    protected readonly record struct AnchorReferenceInfo(string uiName, string uiEventObjKey);

    readonly record struct AnchorPointInfo(Transform? target, float relative, float absolute);

    protected const string BtnEnterUIEventKey = "btn_enter";
    const int NoButton = -1;

    protected static readonly AnchorReferenceInfo DropButton = new(UIName.WIDGET_HUD_BTN, "btn_drop");

    int _guildRaidID, _indexOfAnchorRefInfo = NoButton;
    AnchorPointInfo _orgLeftAnchorPointInfo, _orgRightAnchorPointInfo;
    Widget _root = null!, _btnEnter = null!;

    /// <summary>Buttons by priority. This button appears to the left of the first visible one.</summary>
    protected AnchorReferenceInfo[] _anchorRefInfos { get; set; } = [DropButton];

    public static void ShowBy(GuildRaidManager.GuildRaidInfo info)
    {
        // Open can return null while a zone is loading.
        if (UIManager.Open<WidgetHudRaid>() is not { } widget)
            return;
        widget._guildRaidID = info.raidID;
        widget.SetLeftPosByFirstActivedAnchorRef(); // to the left of the first visible button in _anchorRefInfos
    }

    public void SetLeftPosByFirstActivedAnchorRef() => PlaceBesideFirst(beginIndex: 0);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        Report(UiTrigger.UIEventObjEventID.Active);
    }

    public override void OnDisableUI() => Report(UiTrigger.UIEventObjEventID.Inactive);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        var raids = GuildRaidManager.instance;
        // Checks the key but not the type, because the button raises only clicks and double clicks.
        if (key != BtnEnterUIEventKey || !raids.guildRaidInfoDic.TryGetValue(_guildRaidID, out var raid))
            return;
        ConfirmDialog.Ask(titleKey: "", $"[ff0000]{raid.raidMonsterName}[-] {Localization.Get("GuildRaidEnterQ")}", AfterTheBox(() =>
        {
            if (raids.CheckValidRequestToServerOfEnterGuildRaid(raid))
                raids.RequestToServerOfEnterGuildRaid(raid);
        }));
    }

    /// <summary>Delays an action until the confirmation dialog has closed. The action's error messages need the same dialog.</summary>
    protected static Action AfterTheBox(Action enter) => () => UIManager.Instance.delayActionProcess.AddTickDelayAction(delayTick: 1, enter);

    protected override void OnInit()
    {
        _root = GetComponent<Widget>()!;
        _btnEnter = GetUIEventObjectMust<Widget>(BtnEnterUIEventKey);
        var trigger = EventManager.Trigger.GetUiTrigger();
        trigger.onUIEventObjEvent -= OnUIEventObjEvent; // so that it is never subscribed twice
        trigger.onUIEventObjEvent += OnUIEventObjEvent;
    }

    protected override void DidAttachedToWidgetPanel()
    {
        _orgLeftAnchorPointInfo = new(_root.LeftAnchor.Target, _root.LeftAnchor.Relative, _root.LeftAnchor.Absolute);
        _orgRightAnchorPointInfo = new(_root.RightAnchor.Target, _root.RightAnchor.Relative, _root.RightAnchor.Absolute);
    }

    protected override void OnDestroyed()
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUiTrigger().onUIEventObjEvent -= OnUIEventObjEvent;
    }

    void Report(UiTrigger.UIEventObjEventID state)
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.UiEventObjListener(Name, ID, BtnEnterUIEventKey, state, _btnEnter);
    }

    /// <summary>Moves this button when one of the buttons in <see cref="_anchorRefInfos"/> appears or disappears.</summary>
    void OnUIEventObjEvent(string uiName, int uid, string key, UiTrigger.UIEventObjEventID eventID, object? arg)
    {
        var index = Array.IndexOf(_anchorRefInfos, new AnchorReferenceInfo(uiName, key));
        if (!IsShow || index < 0)
            return;
        // Stays beside the current button if it has a lower index, which means a higher priority.
        var isBesidePreferredButton = _indexOfAnchorRefInfo != NoButton && _indexOfAnchorRefInfo < index;
        if (isBesidePreferredButton)
            return;
        if (eventID == UiTrigger.UIEventObjEventID.Inactive)
            PlaceBesideFirst(beginIndex: index + 1);
        else
            SetLeftPosByAnchorRef(arg as Widget, index);
    }

    void PlaceBesideFirst(int beginIndex)
    {
        var button = TryFindFirstActivedAnchorRefer(beginIndex, out var index);
        SetLeftPosByAnchorRef(button, index);
    }

    Widget? TryFindFirstActivedAnchorRefer(int beginIndex, out int index)
    {
        for (var i = beginIndex; i < _anchorRefInfos.Length; i++)
        {
            var button = FindActive(_anchorRefInfos[i]);
            if (button == null)
                continue;
            index = i;
            return button;
        }
        index = NoButton;
        return null;
    }

    static Widget? FindActive(AnchorReferenceInfo place)
    {
        if (HudUtil.Find(place.uiName) is not { IsShow: true } ui)
            return null;
        var isActive = ui.TryGetUIEventObject<Widget>(place.uiEventObjKey, out var button) && button.Object.Active;
        return isActive ? button : null;
    }

    void SetLeftPosByAnchorRef(Widget? beside, int index)
    {
        _indexOfAnchorRefInfo = beside == null ? NoButton : index;
        Transform? target = null;
        if (beside != null)
        {
            // Anchor to the NarrowScreenLayout's parent, because the layout can move the button.
            var layout = beside.GetInParents<NarrowScreenLayout>();
            target = layout != null ? layout.Transform.Parent : beside.Transform;
        }
        var left = _orgLeftAnchorPointInfo;
        var right = _orgRightAnchorPointInfo;
        if (target != null)
        {
            left = new(target, relative: 0, absolute: -_btnEnter.Width);
            right = new(target, relative: 0, absolute: 0);
        }
        _root.LeftAnchor.Set(left.target, left.relative, left.absolute);
        _root.RightAnchor.Set(right.target, right.relative, right.absolute);
        _root.UpdateAnchors();
    }
}
