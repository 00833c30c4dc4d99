/*
 * Runs the character window as a whole: its tabs, its clicks, its header and its link to the
 * player's character. OnInit prepares the slots, pagers, tab toggles and rune data, and OnEnableUI
 * then starts CoUpdateStat, which waits for the character and subscribes to its stat events.
 * OnStatEvent redraws only what an event concerns, while ChangeTab and Refresh redraw the content
 * of the current tab. OnDisableUI ends the subscription and closes the windows that belong to this
 * one.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The equipment, stats and runes of the player's character.</summary>
public partial class PopupCharacterStatus : UIPopup1
{
    public const string TutorialStateInfoTabBtnUIEventKey = "btn_tab2", BtnStateUpOpenUIEventKey = "btn_StatUp_Open", ObjRiderUIEventKey = "obj_rider";
    public const string EquipTabGridUIEventKey = "obj_grid", EquipTabViewUIKey = "obj_tab1", BtnGuideUIEventKey = "btn_guide";

    const eWebGuideType _defaultWebGuideType = eWebGuideType.CharacterInfo;

    eCharacterStatusTab curTab = eCharacterStatusTab.Equip;
    Coroutine? coUpdateStat;
    /// <summary>
    /// The character whose UpdateStatEvent this window is subscribed to; null while there is no
    /// subscription. Change it only together with the subscription.
    /// </summary>
    ZoneCharacterControl? _watched;

    public void StartEquipTutorial()
    {
        SetToggle("btn_tab1", true);
        _equipPages.TurnTo(1);
    }

    public void SetBeginRideTutorial() => StartEquipTutorial();

    public override void Show()
    {
        base.Show();
        SetVisible(BtnGuideUIEventKey, WebGuide.HasURL(_defaultWebGuideType));
    }

    public override void Refresh()
    {
        // A hidden window skips the work.
        if (!Object.ActiveInHierarchy)
            return;
        // The equipment and stat tabs share the second branch. Stat cards are not rebuilt here,
        // but by MakeStatLists.
        if (curTab == eCharacterStatusTab.Rune)
            Refresh_Rune();
        else
        {
            RefreshEquipSlots();
            RefreshHeader();
        }
        RefreshBadge();
        RefreshSetItemEffect();
        if (popEquipItemInfo != null)
            popEquipItemInfo.Refresh();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Stops if the slots are missing. OnInit creates them, and then calls OnEnableUI again.
        if (equipedItemSlots.Count == 0)
            return;
        RefreshVisibility(eEquipVisibilityFlag.Helm);
        RefreshVisibility(eEquipVisibilityFlag.Costume);
        ShowStatUp(isOpen: false);
        // Stops a coroutine that may still be waiting from an earlier call, so that two do not run
        // side by side.
        coUpdateStat?.Stop();
        coUpdateStat = StartCoroutine(CoUpdateStat());
    }

    public override void OnDisableUI()
    {
        // Skips the cleanup while the game quits.
        if (FrameLoop.IsQuitting)
            return;
        SelectedItemCard = null;
        UIManager.Hide<PopupCharacterStatusUp>();
        // Without this, the character would go on calling a disabled window.
        if (_watched != null)
            _watched.UpdateStatEvent -= OnStatEvent;
        _watched = null;
        OnDisableUI_Rune();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close": Hide(); break;
            case "btn_unequip": UnEquip(); break;
            case "btn_detailinfo": ShowDetail(SelectedItemCard); break;
            case BtnStateUpOpenUIEventKey: OpenStatUp(); break;
            case "btn_StatUp_Close": ShowStatUp(isOpen: false); break;
            // A click on an "off" button shows the hidden item.
            case "btn_helmet_on" or "btn_helmet_off": RequestVisibility(eEquipVisibilityFlag.Helm, isShown: key == "btn_helmet_off"); break;
            case "btn_costume_on" or "btn_costume_off": RequestVisibility(eEquipVisibilityFlag.Costume, isShown: key == "btn_costume_off"); break;
            // The last character of the key is the page number: for "btn_page_pr2", '2' - '0'
            // gives 2.
            case "btn_page_pr1" or "btn_page_pr2": _equipPages.TurnTo(key[^1] - '0'); break;
            case "btn_page_prs1" or "btn_page_prs2": _statPages.TurnTo(key[^1] - '0'); break;
            case BtnGuideUIEventKey: ShowGuide(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        InitEquipment();
        _statPages = GetUIEventObjectMust<Pager>("obj_grid_status");
        _statPages.Turned = () => MarkPage("psr_page_prs", _statPages.Page);
        for (var tab = eCharacterStatusTab.Equip; tab < eCharacterStatusTab._MAX; tab++)
        {
            // The lambda needs its own copy. A for loop has one variable for all its rounds, so
            // each toggle would otherwise pass _MAX, the value after the last round.
            var selected = tab;
            OnToggleOn($"btn_tab{(int)tab}", () => ChangeTab(selected));
        }
        // Without a rune loader the list is empty, and the rune tab then has no rune cards.
        runeDataList = [.. DataManager.Instance.loaderStatRune?.GetStatRuneInitdataDic().Values ?? Enumerable.Empty<StatRuneData>()];
        // Repeats OnEnableUI, which returned early while the slots were missing.
        if (Object.ActiveInHierarchy)
            OnEnableUI();
    }

    void ShowGuide()
    {
        // The rune guide needs both the rune tab and a URL of its own; in other cases the general
        // guide opens.
        var hasRuneGuide = curTab == eCharacterStatusTab.Rune && WebGuide.HasURL(eWebGuideType.Rune);
        WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), hasRuneGuide ? eWebGuideType.Rune : _defaultWebGuideType);
    }

    /// <summary>
    /// Cleans up after the old tab while curTab still names it, then switches and fills the new
    /// one. Choosing the current tab again skips the cleanup and only redraws it.
    /// </summary>
    void ChangeTab(eCharacterStatusTab tab)
    {
        if (tab != curTab && curTab == eCharacterStatusTab.Stat)
            ShowStatUp(isOpen: false);
        if (tab != curTab && curTab == eCharacterStatusTab.Rune)
            OnDisableUI_Rune();
        curTab = tab;
        for (var view = 1; view < (int)eCharacterStatusTab._MAX; view++)
            SetVisible($"obj_tab{view}", view == (int)tab);
        if (tab == eCharacterStatusTab.Stat)
            MakeStatLists();
        else
            Refresh();
    }

    /// <summary>
    /// Appends the page number to the key, so "psr_page_prs" with page 2 hides "psr_page_prs1" and
    /// shows "psr_page_prs2".
    /// </summary>
    void MarkPage(string key, int page)
    {
        SetVisible(key + 1, page == 1);
        SetVisible(key + 2, page == 2);
    }

    void RefreshHeader()
    {
        if (ZonePlayer.OwnRules is not { } ai)
            return;
        SetLabel("lbl_d_charname", ZonePlayer.Instance.PCName);
        // A class without letters leaves the background as it was; the name is already set by
        // then.
        if (CharacterUtil.ClassLetters(ai.characterClass) is not { Length: > 0 } letters)
            return;
        SetTexture("tex_classBg", string.Format(UIName.PATH_STATUS, "txt_char_" + letters));
    }

    IEnumerator CoUpdateStat()
    {
        // The window can open before the player's character exists, so this checks again each
        // frame.
        while (ZonePlayer.OwnCharacter == null)
            yield return null;
        // Drops the earlier subscription first. Otherwise, a second run for the same character
        // would handle each event twice.
        if (_watched != null)
            _watched.UpdateStatEvent -= OnStatEvent;
        _watched = ZonePlayer.OwnCharacter;
        _watched.UpdateStatEvent += OnStatEvent;
        // Events report only later changes, so the first values are drawn by hand.
        OnStatEvent(eStatEvent.All);
    }

    /// <summary>
    /// All passes every check below, while a single kind passes only its own: Level changes just
    /// the level label, and Stat just rebuilds the lists.
    /// </summary>
    void OnStatEvent(eStatEvent what)
    {
        if (ZonePlayer.OwnRules is not { } ai)
            return;
        if (what is eStatEvent.All or eStatEvent.Level)
            SetLabel("lbl_d_level", $"{ZonePlayer.Instance.PCLevel}");
        if (what is eStatEvent.All or eStatEvent.Stat)
            MakeStatLists();
        if (what is not (eStatEvent.All or eStatEvent.Chao))
            return;
        // An empty mark means there is no sprite to set, so the icon is hidden instead.
        var mark = CharacterUtil.GetChaoMark_Sprite(ai.GetChao());
        SetVisible("spr_pkGrade", mark.Length > 0);
        if (mark.Length > 0)
            SetSprite("spr_pkGrade", mark);
        SetLabel("lbl_chaoPoint", ai.GetChao().ToStringCurrency());
    }
}
