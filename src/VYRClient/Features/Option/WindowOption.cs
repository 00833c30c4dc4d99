/*
 * Runs the options window, which shows one page at a time and behaves differently inside and
 * outside a zone. OnInit records which case applies and builds the pages, and SetMenuSide then
 * opens a side bar that reports its clicks to OnClickMenuSide. The side bar and the separate
 * toggles both end in ChangeTab, which stores the page in optionTab, shows its object and
 * refreshes it. Refresh and OnUIEvent read optionTab to pass work on to the current page's own
 * methods.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The options window. Most changes apply at once. Closing the window saves them.</summary>
public partial class WindowOption : UIWindow
{
    /// <summary>Pages of the window. The numbers in their UI keys, such as obj_window1, start at 1.</summary>
    public enum eOptionTab { Quality, Performance, Audio, Game, Battle, Ozu, Language, _MAX }

    /// <summary>
    /// In a zone, OnClickMenuSide casts the side bar's index straight to eOptionTab, so these texts
    /// must keep the order of the enum. Language has no text here; in a zone it is reached through
    /// a toggle ending in 7.
    /// </summary>
    static readonly string[] TabTexts =
        ["UI_Option_Tap_Graphic", "UI_Option_Tap_Performance", "UI_Option_Tap_Audio", "UI_Option_Tap_Game", "UI_Option_Tap_Battle", "UI_Option_Tap_info"];

    /// <summary>Toggles outside the side bar that open a page. The last digit is the page's number, from 1.</summary>
    static readonly string[] TabToggles = ["btn_start_tab2", "btn_start_tab7", "btn_zone_tab7"];

    /// <summary>
    /// _MAX means that no page is open yet. It differs from every real page, so the first ChangeTab
    /// is not skipped as a repeat.
    /// </summary>
    eOptionTab optionTab = eOptionTab._MAX;
    PopupMenuSide? popupMenuSide;
    bool isInGame;

    public eOptionTab CurrentTab => optionTab;

    public static bool IsKorea => GameConfig.IsKorea;
    public static bool IsTaiwan => GameConfig.IsTaiwan;
    public static bool IsPlaystore => GameConfig.IsPlaystore;
    public static bool IsAppstore => GameConfig.IsAppstore;
    public static bool IsOnestore => GameConfig.IsOnestore;
    public static bool IsAge15 => GameConfig.IsAge15;
    public static bool IsAge18 => GameConfig.IsAge18;
    public static bool IsReviewServer => NetworkManager.Instance.isReviewServer;

    protected override void OnInit()
    {
        isInGame = SceneLoader.Instance.mSceneType == eSceneType.Zone;
        IsCanBackBtn = true;
        SetVisible("obj_zone", isInGame);
        MakeQualityTab();
        MakePerformanceTab();
        // Outside a zone these four pages are not built, so nothing may open them there.
        // OnClickMenuSide and TabToggles then lead only to Quality, Performance and Language.
        if (isInGame)
        {
            MakeGameTab();
            MakeBattleTab();
            MakeAccountTab();
            MakeAudioTab();
        }
        BindLanguages();
        foreach (var key in TabToggles)
        {
            var toggle = GetUIEventObjectMust<Toggle>(key);
            toggle.Changed.Add(() => OnTabToggle(toggle));
        }
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null);
        if (isInGame)
            // deleteOwner: the top bar's close button deletes this window instead of hiding it.
            PopupTopbar.SetTopBar(Text("UIOption"), ID, showMenuTab: false, eWebGuideType.Option, flushMemory: true, deleteOwner: true);
        SetVisible("obj_startScene", !isInGame);
        SetMenuSide();
        // May show an advertisement.
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterConfig);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        // Returns before the save and all later steps, since they use other managers and windows.
        if (FrameLoop.IsQuitting || !UIManager.IsInitialized())
            return;
        GameConfig.SaveAllUserConfigData();
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        // Reads the scene again because isInGame only tells a zone from everything else.
        if (SceneLoader.Instance.mSceneType == eSceneType.Login && LoginManager.IsInstall)
            ShowLoginWindow();
        if (IsTaiwan)
            RestartIfGuestHasLinked();
    }

    static void ShowLoginWindow()
    {
        var login = LoginManager.Instance.loginUI;
        if (login != null)
            login.Show();
    }

    public virtual void SetMenuSide()
    {
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        if (popupMenuSide == null)
            return;
        // Gives six entries in a zone, but only the first, the graphics page, elsewhere.
        var tabCount = isInGame ? TabTexts.Length : 1;
        popupMenuSide.SetTab([.. TabTexts.Take(tabCount).Select(Text)], uiNames: null, OnClickMenuSide);
        popupMenuSide.ChangeToggle(index: 0);
    }

    /// <summary>Updates the current page.</summary>
    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        // Audio and Language have no case, so opening them only switches the visible page.
        switch (optionTab)
        {
            case eOptionTab.Quality: RefreshQuality(); break;
            case eOptionTab.Performance: RefreshPerformance(); break;
            case eOptionTab.Game: RefreshGame(); break;
            case eOptionTab.Battle: RefreshAutoPlay(); break;
            case eOptionTab.Ozu: RefreshAccount(); break;
        }
    }

    public override void Lock(bool isLock) { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // Does not return after a match, so the current page's handler receives these two keys as
        // well.
        if (key == "btn_customer_center")
            ShowCustomerCenter();
        else if (key == "btn_close")
            Hide();
        switch (optionTab)
        {
            case eOptionTab.Quality: OnClickQuality(key); break;
            case eOptionTab.Performance: OnClickPerformance(key); break;
            case eOptionTab.Audio: OnClickAudio(key); break;
            case eOptionTab.Game: OnClickGame(key); break;
            case eOptionTab.Battle: OnClickBattle(key); break;
            case eOptionTab.Ozu: OnClickAccount(key); break;
        }
    }

    void OnClickMenuSide(int index)
    {
        // Deselects the toggles that are not in the side bar.
        foreach (var key in TabToggles)
            GetUIEventObjectMust<Toggle>(key).Set(value: false, notify: false);
        // In a zone the index is the page itself: 4 opens Battle. Elsewhere 0 opens Quality, 1
        // opens Language, and higher values are ignored.
        if (isInGame)
            ChangeTab((eOptionTab)index);
        else if (index <= 1)
            ChangeTab(index == 0 ? eOptionTab.Quality : eOptionTab.Language);
    }

    /// <summary>Opens a selected toggle's page. Deselects the side bar's tabs, because the toggle is not one of them.</summary>
    void OnTabToggle(Toggle toggle)
    {
        if (!toggle.Value)
            return;
        if (popupMenuSide != null)
        {
            for (var i = 0; popupMenuSide.GetCard(i) is { } card; i++)
                card.RefreshBtnState(isPressed: false);
        }
        // For btn_zone_tab7 the digit is 7, and 7 - 1 = 6 is Language. The cast checks no range,
        // so a new toggle's name must end in a valid page number.
        ChangeTab((eOptionTab)(LastDigit(toggle.Object.Name) - 1));
    }

    void ChangeTab(eOptionTab tab)
    {
        if (tab == optionTab)
            return;
        // Must be set before Refresh, which chooses the page to update from this field.
        optionTab = tab;
        for (var i = 0; i < (int)eOptionTab._MAX; i++)
            SetVisible($"obj_window{i + 1}", i == (int)tab);
        Refresh();
    }

    /// <summary>Selects only the button with the given number, from 1.</summary>
    void Choose(string[] keys, int number)
    {
        // Starts at 1 so that an index equals a button's number; keys[0] is never used. A number
        // outside the range, such as 0, deselects all the buttons.
        for (var i = 1; i < keys.Length; i++)
            GetUIEventObjectMust<Toggle>(keys[i]).Set(i == number, notify: false);
    }

    /// <summary>
    /// Returns null if the window has no such slider, which Move accepts. The starting position is
    /// set without notification and before the handler is added, so binding does not call changed.
    /// Binding the same slider twice would add a second handler.
    /// </summary>
    Slider? BindSlider(string key, float position, Action<float> changed)
    {
        if (!TryGetUIEventObject<Slider>(key, out var slider))
            return null;
        slider.Set(position, notify: false);
        slider.Changed.Add(() => changed(slider.Value));
        slider.DragFinished = static () => EffectManager.PlayEffect(UIName.sound_click_btn_red);
        return slider;
    }

    static void Move(Slider? slider, float step)
    {
        if (slider != null)
            slider.Value += step;
    }

    /// <summary>
    /// Works only for names ending in a single digit, so page numbers can't exceed 9. An empty name
    /// throws.
    /// </summary>
    static int LastDigit(string name) => name[^1] - '0';

    static string Text(string key) => Localization.Get(key)!;

    static void Notice(string titleKey, string? text) => PopUpMessageBox.Show(Text(titleKey), text, PopUpMessageBox.ePopupType.Ok);

    /// <summary>
    /// Calls answer with true only for Ok; any other result counts as a refusal.
    /// </summary>
    static void Ask(string titleKey, string? text, Action<bool> answer) =>
        PopUpMessageBox.Show(Text(titleKey), text, PopUpMessageBox.ePopupType.OkCancel, (result, _) => answer(result == PopUpMessageBox.ePopupResult.Ok));
}
