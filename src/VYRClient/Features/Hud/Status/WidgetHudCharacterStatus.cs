/*
 * Runs the player's own status area. OnInit creates the currency widget and attaches a
 * UIWidgetCharacterStatus to obj_myorder, which draws name, HP, level and experience.
 * SetMyCharacter should follow: it passes the character to that panel and subscribes this widget
 * to stat and buff events for the outlaw mark, the effect cards and the Rena icon. The zone event
 * methods switch icons according to WebEventManager, and clicks on those icons return through
 * OnUIEvent to open popups. SetParent reshapes the widget for a top bar.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The player's portrait, HP, experience and status effects.</summary>
public class WidgetHudCharacterStatus : UIVYRWidget
{
    /// <summary>
    /// RenaGrades is the number of spr_rena icons. The other two are effect categories, either of
    /// which turns on obj_monsterBuff.
    /// </summary>
    const int RenaGrades = 4, ManorBuff = 10011, ManorBuff2 = 10012;
    const float TopBarScale = 0.68f, FigureHeight = 36;

    /// <summary>Sizes in a top bar, in unscaled canvas units: HP bar height, its shift down, shift of the stats below.</summary>
    const float TopBarHealthHeight = 32, TopBarHealthDrop = 2, TopBarRoom = 7;

    /// <summary>Labels that need a larger font in a top bar, where the panel is smaller.</summary>
    static readonly string[] Figures = ["lbl_hp1", "lbl_level1", "lbl_characterDmg", "lbl_characterDef"];

    readonly ZCCRef _myZccRef = new();
    /// <summary>
    /// Filled again by CollectShown at each buff update, to avoid a new list each time.
    /// </summary>
    readonly List<CharStatusEffect> _shownEffects = [];
    UIWidgetCharacterStatus? myCharacter;
    CharStatusEffect? statusEffectLena;
    WidgetHudCurrency? widgetHudCurrency;

    static WebEventManager Events => WebEventManager.instance;

    /// <summary>Shows or hides the button for items and experience that the character has lost at deaths.</summary>
    public static void RefreshDropStatic()
    {
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.RefreshDrop();
    }

    public void SetMyCharacter(ZoneCharacterControl? zcc)
    {
        // Takes the handlers off the former character first. Without this, setting the same
        // character twice would run each handler twice per event.
        Unsubscribe();
        // Shows the character in the status panel, if the template has one.
        if (myCharacter != null)
            myCharacter.InitCharacter(zcc);
        if (zcc == null)
            return;
        // Must be set before the two updates below, which read the character from it and return if
        // there is none.
        _myZccRef.Set(zcc);
        zcc.UpdateStatEvent += UpdateChao; // updates the mark of an outlaw
        zcc.UpdateBuffEvent += UpdateBuffInfo;
        UpdateBuffInfo();
        UpdateChao(eStatEvent.Chao);
    }

    /// <summary>Shows the leader's mark on the portrait if the player leads the party. Hides it otherwise.</summary>
    public void RefreshLeader()
    {
        if (myCharacter != null)
            myCharacter.ShowLeader();
    }

    /// <summary>Shows or hides the mark of an outlaw, depending on Chao, the points for killing other players.</summary>
    public void UpdateChao(eStatEvent stat)
    {
        if (stat is not (eStatEvent.All or eStatEvent.Chao) || _myZccRef.Get() is not { } own)
            return;
        // An empty mark hides the sprite.
        var mark = CharacterUtil.GetChaoMark_Sprite(own.GetCharacterAi().GetChao());
        SetVisible("spr_pkGrade", !string.IsNullOrEmpty(mark));
        SetSprite("spr_pkGrade", mark);
    }

    public void UpdateBuffInfo()
    {
        if (_myZccRef.Get() is not { } own)
            return;
        var ai = own.GetCharacterAi();
        ShowEffects(ai);
        statusEffectLena = ai.GetStatusEffectBestLena(); // Lena is another spelling of Rena
        // Without a Rena buff, the icon of level 1 is shown.
        var grade = statusEffectLena?.GetCategoryLevel() ?? 1;
        // Icons count from 0 and grades from 1, so grade 3 shows only spr_rena_2. A grade outside
        // 1 to 4 hides them all.
        for (var i = 0; i < RenaGrades; i++)
            SetVisible($"spr_rena_{i}", grade == i + 1);
        var hasManorBuff = ai.MakeCharStatusEffectList().Exists(static effect => effect.GetCategoryId() is ManorBuff or ManorBuff2);
        SetVisible("obj_monsterBuff", hasManorBuff);
        RefreshDropStatic(); // updates the button for lost items
    }

    public void RefreshBadge() => ShowBadge("obj_badgecard", AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.StatUpEnable));

    /// <summary>
    /// Any reward list that is not null shows the icon, while OnBtnHotTime also needs at least one
    /// entry to open the popup.
    /// </summary>
    public void RefreshZoneEventBuff_HotTime() => SetVisible("obj_hotTimeEvent", Events.GetCurrentZoneEventReward(eEventType.HottimeBuff) is not null);

    /// <summary>
    /// Gold has its own icon; any other type uses obj_fountain_dia.
    /// </summary>
    public void RefreshZoneEventBuff_Fountain(eFountainType type) =>
        SetVisible(type == eFountainType.Gold ? "obj_fountain" : "obj_fountain_dia", Events.GetCurrentZoneEventInfo_Fountain(type) is not null);

    public void RefreshZoneEventBuff_ZoneLevel()
    {
        var isRunning = Events.IsZoneEventByType(eEventType.Zone_LevelBuff_1) || Events.IsZoneEventByType(eEventType.Zone_LevelBuff_2)
            || Events.IsZoneEventByType(eEventType.Zone_LevelBuff_3);
        // The icon needs all three: a running level event, a type other than 0, and a reward for
        // that type.
        var type = Events.GetCurrentZoneLevelBuffEventType();
        SetVisible("obj_LvBuffEvent", isRunning && type != 0 && Events.GetCurrentZoneEventReward(type) is not null);
    }

    [PublicAPI] public void RefreshPvpOptionBtnState(int option, bool isPressed) => SetVisible($"spr_pvpoption{option}_pr", isPressed);

    /// <summary>Turns this widget into the small status panel of a top bar.</summary>
    public void SetParent(Transform? parent)
    {
        SetUIParent(parent);
        foreach (var part in (Widget[])[GetComponent<Widget>()!, GetUIEventObjectMust<Widget>("obj_myorder"), GetUIEventObjectMust<Widget>("obj_corner")])
        {
            // Drops the anchor before the position is zeroed, so that the part stays where it is
            // put.
            part.AnchorTo(null);
            part.Transform.LocalPosition = Vector3.Zero;
        }
        Transform.LocalScale = new Vector3(TopBarScale);
        foreach (var key in Figures)
        {
            var figure = GetUIEventObjectMust<Label>(key);
            // Dividing by the scale cancels the shrinking of the widget: a theme size of 17
            // becomes 25, which appears as 25 * 0.68 = 17.
            figure.FontSize = UISkin.Theme!.Sizes["textS"] / TopBarScale;
            figure.SetSize(figure.Width, FigureHeight);
        }
        // Must follow the loop above, because it replaces the font size that the loop gave lbl_hp1
        // with a smaller theme entry.
        MakeRoomForHealth();
        SetVisible("obj_exp", false);
    }

    public void SetPanelDepth(int depth)
    {
        if (TryGetUIEventObject<Panel>("obj_panel", out var panel))
            panel.Depth = depth;
    }

    public void CurrencyHide()
    {
        // The field is null before OnInit or if CreateUI returned nothing, hence the check here
        // and in the other currency methods.
        if (widgetHudCurrency != null)
            widgetHudCurrency.Hide();
    }

    [PublicAPI]
    public void SetCurrencyParent(Transform? parent)
    {
        if (widgetHudCurrency != null)
            widgetHudCurrency.SetUIParent(parent);
    }

    public void ShowBuffDebuff(bool isShow) => SetVisible("obj_buffdebuff", isShow);

    public override void Refresh()
    {
        // Only the currency is refreshed here. The character's values follow its events instead.
        if (Object.ActiveInHierarchy && widgetHudCurrency != null)
            widgetHudCurrency.Refresh();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // These icons start hidden at each enabling and stay so until their RefreshZoneEventBuff
        // methods find a running event.
        SetVisible("obj_fountain", false);
        SetVisible("obj_hotTimeEvent", false);
    }

    public override void Delete()
    {
        // The currency widget is a separate UI that OnInit created, so it has to be deleted along
        // with this one.
        if (widgetHudCurrency != null)
            UIManager.Instance.DeleteUI(widgetHudCurrency.ID);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            // While WindowPet is shown the guard fails, no other case matches, and the click does
            // nothing.
            case "btn_character1" when !UIManager.IsShown<WindowPet>(): UIManager.Open<PopupCharacterStatus>(); break;
            case "btn_rena": OnBtnRena(); break;
            case "obj_fountain": OnBtnFountain(eFountainType.Gold); break;
            case "obj_fountain_dia": OnBtnFountain(eFountainType.Cash); break;
            case "obj_hotTimeEvent": OnBtnHotTime(); break;
            case "obj_LvBuffEvent": OnBtnLevelBuff(); break;
        }
    }

    protected override void OnInit()
    {
        // Keeps an existing currency widget if OnInit runs again.
        if (widgetHudCurrency == null)
        {
            widgetHudCurrency = UIManager.Instance.CreateUI<WidgetHudCurrency>();
            if (widgetHudCurrency != null)
                widgetHudCurrency.Show();
        }
        // Without this part myCharacter stays null, and the methods that use it skip the panel.
        if (!TryGetUIEventObject("obj_myorder", out var panel))
            return;
        myCharacter = panel.Object.GetOrAdd<UIWidgetCharacterStatus>();
        // SetIndex does not look up these widgets, so they are assigned here by their own keys.
        myCharacter.progressExp = GetUIEventObject<ProgressBar>("prg_barExp1");
        myCharacter.labelExpPercent = GetUIEventObject<Label>("lbl_exppercent1");
        myCharacter.spriteThumbExp = GetUIEventObject<Sprite>("eff_exp");
        myCharacter.labelDmg = GetUIEventObject<Label>("lbl_characterDmg");
        myCharacter.labelDef = GetUIEventObject<Label>("lbl_characterDef");
        myCharacter.classIcon = GetUIEventObject<Sprite>("spr_class");
        // Shows the bare number, such as 12 instead of Lv.12.
        myCharacter.isShowLv = false;
        // Finds the panel's remaining widgets by their keys, such as lbl_name1.
        myCharacter.SetIndex(1);
    }

    /// <summary>
    /// Stops the character from calling handlers of a destroyed widget.
    /// </summary>
    protected override void OnDestroyed() => Unsubscribe();

    /// <summary>Enlarges the HP bar. Each call moves the stats below it further down.</summary>
    void MakeRoomForHealth()
    {
        var health = GetUIEventObjectMust<ProgressBar>("pgr_Hp1");
        var track = health.GetComponent<Widget>()!;
        var front = health.Foreground!;
        // Keeps the margin between front and track: a front of 20 in a track of 24 becomes 20 + 32
        // - 24 = 28 in a track of 32. It must run before the track is resized, or the difference
        // would be 0 and the front would not grow.
        front.SetSize(front.Width, front.Height + TopBarHealthHeight - track.Height);
        track.SetSize(track.Width, TopBarHealthHeight);
        track.Transform.LocalPosition -= new Vector3(0, TopBarHealthDrop, 0);
        GetUIEventObjectMust<Label>("lbl_hp1").FontSize = UISkin.Theme!.Sizes["textXs"] / TopBarScale;
        foreach (var key in (string[])["spr_attack", "spr_defence", "lbl_characterDmg", "lbl_characterDef"])
            GetUIEventObjectMust<Widget>(key).Transform.LocalPosition -= new Vector3(0, TopBarRoom, 0);
    }

    static void OnBtnBuffDetailInfo() => HudUtil.Toggle<PopUpHudBuff>();

    static void OnSelectBuffCard(UICard card) => OnBtnBuffDetailInfo();

    static void OnBtnFountain(eFountainType type)
    {
        // Asks again at the click, because the event may have ended since the icon was shown. In
        // that case nothing opens.
        if (Events.GetCurrentZoneEventInfo_Fountain(type) is { } running)
            PopupHudFountain.ShowUI(type, running.Id, running.endTime);
    }

    static void OnBtnHotTime()
    {
        if (Events.GetCurrentZoneEventReward(eEventType.HottimeBuff) is { Count: > 0 } rewards)
            PopupEventHottime.ShowUI(rewards);
    }

    static void OnBtnLevelBuff()
    {
        var type = Events.GetCurrentZoneLevelBuffEventType();
        if (type != 0 && Events.GetCurrentZoneEventReward(type) is { Count: > 0 } rewards)
            PopupHudLvbuff.ShowUI(type, rewards);
    }

    static void OnBtnRena()
    {
        HudUtil.Toggle<PopupHudRena>();
        // Checked after the toggle, so the placement is called when the click opened the popup,
        // not when it closed it.
        if (UIManager.IsShown<PopupHudRena>())
            PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_LenaUI); // may show an advertisement
    }

    void ShowEffects(CharacterAi ai)
    {
        CardBuff.CollectShown(ai, _shownEffects);
        // Every buff card gets the same handler, so a click on any of them toggles the popup with
        // the details.
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_buffgrid"), _shownEffects, CardBuff.CreateBuffCard, static (card, effect) =>
        {
            card.ShowEffect(effect);
            card.EventSelect = OnSelectBuffCard;
        });
        // The number of cards may have changed, so the view returns to its start.
        GetUIEventObjectMust<ScrollView>("obj_buffscroll").ResetPosition();
    }

    void Unsubscribe()
    {
        // The character is reached through the reference, so the handlers must go before it is
        // reset. Without a character only the reset remains, which makes repeated calls harmless.
        if (_myZccRef.Get() is { } own)
        {
            own.UpdateStatEvent -= UpdateChao;
            own.UpdateBuffEvent -= UpdateBuffInfo;
        }
        _myZccRef.Reset();
    }
}
