/*
 * Lets the player type a name, pick an emblem and found a guild. OnInit builds the controls and
 * then sets isInit; until then, Refresh and OnEnableUI leave them alone. The create button runs
 * IsCanGuildCreate, which adds name and emblem checks to those of the guild manager, then asks for
 * confirmation, and OnCreateResult sends the request.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Creates a guild with a name and an emblem, and shows the cost.</summary>
public class WindowGuildCreate : WindowGuild
{
    const int ShortestName = 2, LongestName = 8;

    InputField uiInputGuildName = null!;
    UIGuildChangeEmblem uiChangeEmblem = null!;
    /// <summary>
    /// Set at the end of OnInit. Without it, a call that comes earlier would use controls that are
    /// still null.
    /// </summary>
    bool isInit;

    public bool IsCanGuildCreate(out string errMsg)
    {
        var name = uiInputGuildName.Value;
        var isDecent = !CharacterNameChecker.HasSpecialKey_Name(name) && !DataManager.Instance.loaderInsultsFilter.HasNameInsults(name);
        // Having no card selected and having a card with emblem id 0 are separate failures with
        // separate messages.
        var isCardSelected = uiChangeEmblem.selectecdEmblem != null;
        var hasCardEmblem = uiChangeEmblem.SelectedId != 0;
        // The player's own conditions, such as gold and level, are reported before errors in the
        // name. Names of 2 to 8 characters pass, both limits included.
        return Guilds.IsCanGuildCreate(out errMsg)
            && Checks.Allows(isDecent, "UIGuildMsgNameError", out errMsg)
            && Checks.Allows(name.Length >= ShortestName, "UIGuildMsgNameMinCondition", out errMsg)
            && Checks.Allows(name.Length <= LongestName, "UIGuildMsgNameMaxCondition", out errMsg)
            && Checks.Allows(isCardSelected, "UIGuildMsgSelectEmeblem1", out errMsg)
            && Checks.Allows(hasCardEmblem, "UIGuildMsgSelectEmeblem", out errMsg);
    }

    public override void Refresh()
    {
        if (isInit && Object.ActiveInHierarchy)
            RefreshGuildInfo();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (!isInit)
            return;
        ShowBars(tab: 1, eWebGuideType.Guild, deletesWindowOnClose: true);
        // Each opening starts with an empty name, while the emblem shown is whatever
        // uiChangeEmblem still has selected.
        uiInputGuildName.Value = "";
        RefreshSelectedEmblemInfo();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_create")
            OnBtnGuildCreate();
    }

    protected override void OnInit()
    {
        IsPlayOpenSound = false;
        uiInputGuildName = GetUIEventObjectMust<InputField>("obj_inputguiildname");
        uiInputGuildName.CharacterLimit = LongestName;
        uiInputGuildName.Prompt = Localization.Get("UI_Guild_GuildCreat_NameInput")!;
        // Removes spaces and line breaks from the guild's name whenever the player edits it.
        uiInputGuildName.Changed.Add(OnChantedGuildName);
        uiChangeEmblem = UIGuildChangeEmblem.AddTo(this);
        uiChangeEmblem.OnEventSelect = _ => RefreshSelectedEmblemInfo();
        isInit = true;
    }

    protected override void SetMenuSide() => SetJoinAndCreateTabs();

    void OnChantedGuildName()
    {
        // Turns "My Guild" into "MyGuild". Without notify: false, the corrected text would raise
        // Changed and call this method again.
        if (uiInputGuildName.Value.AsSpan().ContainsAny('\n', ' '))
            uiInputGuildName.Set(string.Concat(uiInputGuildName.Value.Split('\n', ' ')), notify: false);
    }

    void RefreshGuildInfo()
    {
        // Without the limit row there is no cost to show, so the window stays as it is.
        if (DataManager.Instance.loaderGuild?.GetGuildCreateLimitData() is not { } limit)
            return;
        uiChangeEmblem.MakeEmblemScrollView();
        RefreshSelectedEmblemInfo();
        SetLabel("lbl_cost", limit.guildCreateGold.ToStringCurrency());
        SetLabel("lbl_limitLevel", Localization.Format("UI_Guild_GuildCreat_Text", limit.guildCreateLevel));
    }

    void RefreshSelectedEmblemInfo()
    {
        this.ShowEmblem("tex_emblemIcon", uiChangeEmblem.SelectedId);
        // The two backgrounds swap, so exactly one of them is visible.
        SetVisible("tex_emblemBg", uiChangeEmblem.selectecdEmblem == null);
        SetVisible("tex_emblemBg_selected", uiChangeEmblem.selectecdEmblem != null);
    }

    void OnBtnGuildCreate()
    {
        if (!Checks.PassesOrToasts(IsCanGuildCreate(out var errMsg), errMsg))
            return;
        // Both values are read before the dialog opens, so the request carries the name that the
        // player confirmed, even if the field changes meanwhile.
        var name = uiInputGuildName.Value;
        var emblemId = uiChangeEmblem.SelectedId;
        ConfirmDialog.Confirm(Localization.Format("UIGuildMsgCreateConfirm", name), () => OnCreateResult(name, emblemId));
    }

    /// <summary>
    /// Runs when the player confirms, not when the server answers. The window closes without
    /// waiting for a reply.
    /// </summary>
    static void OnCreateResult(string name, int emblemId)
    {
        ZonePacketHandler.SendGuildCreate(name, emblemId);
        PopupTopbar.CloseUI();
    }
}
