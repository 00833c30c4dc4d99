/*
 * Connects the sliders, toggles and buttons of the battle page to the saved account and character
 * settings. MakeBattleTab binds the sliders and the yes/no toggles, whose callbacks write to the
 * settings. Button clicks arrive in OnClickBattle, which looks the key up in a table of actions,
 * runs the action and redraws the page through RefreshAutoPlay. Tables that pair a key with a
 * reference to a field drive clicks, refresh and reset alike. The guild-friendly option works
 * differently: a click sends a request to the server, and the page shows the value held in
 * AccountInfo.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The battle page, with the settings for auto play and PvP.
public partial class WindowOption
{
    /// <summary>
    /// Slider positions are shares from 0 to 1, so a radius slider at its end means 30. A position
    /// of 0.033 would give 0.99, so from there down the radius is stored as 1.
    /// </summary>
    const float POTION_MAX = 0.95f, RADIUS_MAX = 30, LeastRadiusPosition = 0.033f;
    /// <summary>
    /// Steps are in slider positions: a click moves the potion threshold by 1 percentage point, and
    /// the radius by 0.1 * 30 = 3.
    /// </summary>
    const float PotionStep = 0.01f, RadiusStep = 0.1f;

    /// <summary>Longest update interval of the HUD's target list, in seconds.</summary>
    const int AUTO_PICK_REFRESH_TIME = 5;
    /// <summary>
    /// Five whole seconds have four gaps between them, so the step is 1 / 4 = 0.25, and the
    /// positions 0, 0.25, 0.5, 0.75 and 1 stand for 1 to 5 seconds.
    /// </summary>
    const float AutoPickStep = 1f / (AUTO_PICK_REFRESH_TIME - 1);

    const string BtnPKGuildFriendlyOnUIKey = "btn_pkGuildFriendly1", BtnPKGuildFriendlyOffUIKey = "btn_pkGuildFriendly2";

    /// <summary>
    /// Each key is a prefix that gets "on" or "off" added. The delegate returns a reference to the
    /// field, so the same row serves for reading and writing.
    /// </summary>
    static readonly (string Key, FieldOf<AccountConfigData.Client, bool> Setting)[] TargetSwitches =
    [
        ("btn_TargetList_monster_", saved => ref saved.targetMonster),
        ("btn_TargetList_player_", saved => ref saved.targetPlayer),
        ("btn_TargetList_enemy_", saved => ref saved.targetEnemyGuild),
    ];

    /// <summary>
    /// The order matters: ResetBattle resets the first four rows and leaves the last one alone.
    /// </summary>
    static readonly (string Key, FieldOf<CharacterConfigData.Server, bool> Setting)[] SkillSwitches =
    [
        ("btn_skill1_", saved => ref saved.autoUseSkill1),
        ("btn_skill2_", saved => ref saved.autoUseSkill2),
        ("btn_skill3_", saved => ref saved.autoUseSkill3),
        ("btn_skill4_", saved => ref saved.autoUseSkill4),
        ("btn_skill5_", saved => ref saved.autoUseSkill5),
    ];

    /// <summary>Settings with a toggle for yes and one for no.</summary>
    static readonly (string YesKey, string NoKey, FieldOf<AccountConfigData.Client, bool> Setting)[] BattleChoices =
    [
        ("btn_pvpCounter1", "btn_pvpCounter2", saved => ref saved.autoCounterAttack),
        ("btn_pvpAlarm1", "btn_pvpAlarm2", saved => ref saved.autoPKAlarm),
        ("btn_mannerMode1", "btn_mannerMode2", saved => ref saved.autoMannerMode),
    ];

    /// <summary>
    /// Static, so it outlives a window. The actions therefore take the window as an argument
    /// instead of capturing one.
    /// </summary>
    static Dictionary<string, Action<WindowOption>>? _battleActions;

    Slider? uiSliderPotion, uiSliderAutoBattleRadius, uiSliderAutoPickTime;

    /// <summary>
    /// Needs a loaded character, because it throws while GameConfig.Character is null.
    /// </summary>
    static CharacterConfigData.Server SavedSkills => GameConfig.Character!.serverSave;

    /// <summary>Runs when the server has replied to RequestBattleOption.</summary>
    public void OnBattleOption()
    {
        if (isInGame)
            RefreshGuildFriendly();
    }

    void MakeBattleTab()
    {
        // Keeps the slider position within 1. A stored value of 9 would otherwise give (9 - 1) *
        // 0.25 = 2.
        Saved.autoPickTime = Math.Min(Saved.autoPickTime, AUTO_PICK_REFRESH_TIME);
        uiSliderPotion = BindSlider("obj_hpPotion", Saved.autoPotionHP, position =>
        {
            // A drag to position 1 stores 0.95, and the next line moves the slider back to match.
            // That call must not notify, or it would run this callback again.
            Saved.autoPotionHP = Math.Min(position, POTION_MAX);
            uiSliderPotion!.Set(Saved.autoPotionHP, notify: false);
            RefreshBattleLabels();
        });
        uiSliderAutoBattleRadius = BindSlider("obj_radius", Saved.autoSearchRadius / RADIUS_MAX, position =>
        {
            Saved.autoSearchRadius = position <= LeastRadiusPosition ? 1 : position * RADIUS_MAX;
            RefreshBattleLabels();
        });
        uiSliderAutoPickTime = BindSlider("obj_autoPickTime", (Saved.autoPickTime - 1) * AutoPickStep, position =>
        {
            // Rounds down to whole seconds. AutoPickStep is 0.25, so the slider's steps have no rounding errors.
            Saved.autoPickTime = (int)(position / AutoPickStep) + 1;
            RefreshBattleLabels();
        });
        foreach (var (yesKey, noKey, setting) in BattleChoices)
        {
            BindChoice(yesKey, setting, isYes: true);
            BindChoice(noKey, setting, isYes: false);
        }
    }

    void BindChoice(string key, FieldOf<AccountConfigData.Client, bool> setting, bool isYes)
    {
        // Both toggles of a pair get a handler, but only the one that was switched on writes.
        // Switching on btn_pvpCounter2, for example, stores false in autoCounterAttack.
        var toggle = GetUIEventObjectMust<Toggle>(key);
        toggle.Changed.Add(() =>
        {
            if (!toggle.Value)
                return;
            setting.Set(Saved, isYes);
            RefreshAutoPlay();
        });
    }

    void RefreshAutoPlay()
    {
        RefreshBattleLabels();
        // Needs both the quick slot widget and a healing potion set for automatic use in it;
        // without either, the mark is hidden.
        SetVisible("tex_autopotion_on", UIManager.Find<WidgetHudQuickSlot>() is { } slots && slots.GetAutoUseItem(eItemType.HealingPotion) is not null);
        foreach (var (yesKey, noKey, setting) in BattleChoices)
            SetPair(yesKey, noKey, setting(Saved));
        // btn_forbidautopotion_off allows automatic buffs in towns, so it is selected if useAutoBuffInTown is true.
        SetPair("btn_forbidautopotion_off", "btn_forbidautopotion_on", Saved.useAutoBuffInTown);
        RefreshGuildFriendly();
        foreach (var (key, setting) in TargetSwitches)
            SetVisible(key + "on", setting(Saved));
        foreach (var (key, setting) in SkillSwitches)
            SetVisible(key + "on", setting(SavedSkills));
        // There may be no own character, in which case the part for awakened skills stays hidden.
        var own = ZonePlayer.OwnCharacter;
        SetVisible("obj_awakenskill", own != null && own.GetCharacterAi().IsAwakenClass());
    }

    /// <summary>
    /// Separate from RefreshAutoPlay so that the slider callbacks can update the texts without
    /// setting the toggles again.
    /// </summary>
    void RefreshBattleLabels()
    {
        SetLabel("lbl_potionusepercent", Percent(Saved.autoPotionHP));
        SetLabel("lbl_radiusvalue", MathF.Round(Saved.autoSearchRadius).ToString(CultureInfo.InvariantCulture) + "m");
        SetLabel("lbl_autoPickTime", Saved.autoPickTime.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Follows the stored pkOption and not the click, so the toggles change once that value does. A
    /// missing userInfo or another option selects the "off" toggle.
    /// </summary>
    void RefreshGuildFriendly() =>
        SetPair(BtnPKGuildFriendlyOnUIKey, BtnPKGuildFriendlyOffUIKey, AccountInfo.Instance.userInfo?.pkOption == (short)ePKOption.Guild);

    /// <summary>Switches on one of two toggles, and the other one off.</summary>
    void SetPair(string yesKey, string noKey, bool isYes)
    {
        // Does not notify, because a notification would run the handlers from BindChoice, which
        // save and refresh again.
        GetUIEventObjectMust<Toggle>(yesKey).Set(isYes, notify: false);
        GetUIEventObjectMust<Toggle>(noKey).Set(!isYes, notify: false);
    }

    void OnClickBattle(string key)
    {
        _battleActions ??= MakeBattleActions();
        if (!_battleActions.TryGetValue(key, out var action))
            return;
        action(this);
        RefreshAutoPlay();
        // Compares prefixes, so that the "on" and "off" buttons of a skill both match. Only these
        // change what the skill HUD shows.
        var isSkillButton = Array.Exists(SkillSwitches, pair => key.StartsWith(pair.Key, StringComparison.Ordinal));
        if (isSkillButton)
            RefreshSkillHud();
    }

    static Dictionary<string, Action<WindowOption>> MakeBattleActions()
    {
        var actions = new Dictionary<string, Action<WindowOption>>
        {
            ["btn_hpMinus"] = static window => Move(window.uiSliderPotion, -PotionStep),
            ["btn_hpPlus"] = static window => Move(window.uiSliderPotion, PotionStep),
            ["btn_radiusMinus"] = static window => Move(window.uiSliderAutoBattleRadius, -RadiusStep),
            ["btn_radiusPlus"] = static window => Move(window.uiSliderAutoBattleRadius, RadiusStep),
            ["btn_autoPickMinus"] = static window => Move(window.uiSliderAutoPickTime, -AutoPickStep),
            ["btn_autoPickPlus"] = static window => Move(window.uiSliderAutoPickTime, AutoPickStep),
            // btn_forbidautopotion_off allows automatic buffs in towns, so it sets useAutoBuffInTown to true.
            ["btn_forbidautopotion_off"] = static _ => Saved.useAutoBuffInTown = true,
            ["btn_forbidautopotion_on"] = static _ => Saved.useAutoBuffInTown = false,
            [BtnPKGuildFriendlyOnUIKey] = static _ => ZonePacketHandler.RequestBattleOption(ePKOption.Guild),
            [BtnPKGuildFriendlyOffUIKey] = static _ => ZonePacketHandler.RequestBattleOption(ePKOption.None),
            ["btn_reset"] = static window => Ask("UIConfirm", Text("UI_Option_MsgReset"), isOk =>
            {
                if (isOk)
                    window.ResetBattle();
            }),
        };
        // Passes functions instead of the settings objects, so each click looks up the current
        // object even though this table is built once.
        AddSwitches(actions, TargetSwitches, static () => Saved);
        AddSwitches(actions, SkillSwitches, static () => SavedSkills);
        return actions;
    }

    /// <summary>Restores the default settings. The fifth skill, which only awakened characters have, keeps its setting.</summary>
    void ResetBattle()
    {
        // Refreshes the page itself at the end, because it runs from the callback of the
        // confirmation and cannot rely on the refresh in OnClickBattle.
        var defaults = GameConfig.Account!.clientSaveDefault;
        var defaultSkills = GameConfig.Character!.serverSaveDefault;
        Saved.autoSearchRadius = defaults.autoSearchRadius;
        Saved.autoPotionHP = defaults.autoPotionHP;
        Saved.useAutoBuffInTown = defaults.useAutoBuffInTown;
        Saved.autoPickTime = defaults.autoPickTime;
        // Copies each default value to the saved settings.
        foreach (var (_, _, setting) in BattleChoices)
            setting.Set(Saved, setting(defaults));
        foreach (var (_, setting) in TargetSwitches)
            setting.Set(Saved, setting(defaults));
        foreach (var (_, setting) in SkillSwitches[..4])
            setting.Set(SavedSkills, setting(defaultSkills));
        // The values are stored already, so the sliders only have to show them. Notifying would
        // send each value back through its callback, which converts it from a position again.
        if (uiSliderPotion != null)
            uiSliderPotion.Set(Saved.autoPotionHP, notify: false);
        if (uiSliderAutoBattleRadius != null)
            uiSliderAutoBattleRadius.Set(Saved.autoSearchRadius / RADIUS_MAX, notify: false);
        if (uiSliderAutoPickTime != null)
            uiSliderAutoPickTime.Set((Saved.autoPickTime - 1) * AutoPickStep, notify: false);
        // Resets the PvP option on the server: the player's guild counts as friendly.
        ZonePacketHandler.RequestBattleOption(ePKOption.Guild);
        RefreshAutoPlay();
        RefreshSkillHud();
    }

    static void RefreshSkillHud()
    {
        if (UIManager.Find<WidgetHudSkill>() is { } skills)
            skills.RefreshSkillToggle();
    }
}
