/*
 * Shows the player's name and level from the account data, and the health from the character in
 * the zone. SetMyCharacter subscribes to that character's stat event, and each event redraws the
 * whole widget through Refresh.
 */
using Engine;

namespace VYRClient;

/// <summary>Portrait, name, level and health of the player's character.</summary>
public partial class WidgetHudCharacterStatus : UIVYRWidget
{
    ZoneCharacterControl? _character;

    /// <summary>
    /// Refreshes the HUD's buttons by their path, not this widget.
    /// </summary>
    public static void RefreshDropStatic() => UIManager.Instance.RefreshUI("Hud/WidgetHudBtn");

    /// <summary>
    /// Unsubscribes from the previous character first, so that only the current one causes redraws.
    /// Null just releases the character.
    /// </summary>
    public void SetMyCharacter(ZoneCharacterControl? character)
    {
        if (_character != null)
            _character.UpdateStatEvent -= OnStat;
        _character = character;
        if (_character != null)
            _character.UpdateStatEvent += OnStat;
        Refresh();
    }

    public void ShowBuffDebuff(bool isShow) => SetVisible("obj_buffdebuff", isShow);

    /// <summary>There it keeps its place, wherever the screen's corner moves.</summary>
    public void SetParent(Transform? parent)
    {
        SetUIParent(parent);
        GetComponent<Widget>()!.AnchorTo(null);
    }

    public void CurrencyHide() => SetVisible("obj_currency", false);

    public void SetPanelDepth(int depth)
    {
        var panel = GetUIEventObject<Panel>("obj_panel");
        if (panel != null)
            panel.Depth = depth;
    }

    public override void Refresh()
    {
        // Without a current character in the account, the labels keep their last text.
        if (AccountInfo.IsInstall && AccountInfo.Instance.GetCurrentCharaceter() is { } character)
        {
            SetLabel("lbl_name", character.name);
            SetLabel("lbl_level", character.level.ToString(System.Globalization.CultureInfo.InvariantCulture));
        }
        // Shows full health as long as no character is set.
        SetProgressBar("progress_hp", _character == null ? 1 : _character.GetHPRate());
    }

    public override void Delete()
    {
        base.Delete();
        // Ends the subscription, so that the character no longer refers to the deleted widget.
        SetMyCharacter(null);
    }

    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    void OnStat(eStatEvent stat) => Refresh();
}
