using VYRClient;
using VYRShareLib;
using static Showcase.PopupSamples;

namespace Showcase;

/// <summary>Opens the popups of <see cref="PopupSamples"/> that need set-up.</summary>
static class PopupPages
{
    static readonly string[] Tabs = ["Sample_Title", "Sample_List", "Sample_Tree", "Sample_Model", "Sample_Coupon", "Sample_Notice", "Sample_Row"];

    static readonly ItemData[] Swords =
        [.. Enumerable.Range(1, 7).Select(grade => new ItemData { itemId = grade, itemRank = (short)grade, equipSlot = (eEquipSlot)1, icon = "item_sword_" + grade })];

    /// <summary>A sample item. Getting it also adds its row to the item table, where popups look it up.</summary>
    public static Item Sword
    {
        get
        {
            if (UITables.ItemData(1) is null)
            {
                DataManager.Instance.AddLoader(new LoaderItem { _itemDataDict = Swords.ToDictionary(sword => sword.itemId) }, 0);
                DataManager.Instance.InitLoaderInstance();
            }
            return new Item { itemId = 5, count = 5 };
        }
    }

    public static void ShowSideTabs()
    {
        if (UIManager.Open<PopupMenuSide>() is not { } bar)
            return;
        bar.SetTab([.. Tabs.Select(Text)]);
        bar.ChangeToggle(1);
        bar.ShowBadge(3, isShow: true);
    }

    public static void ShowTabs()
    {
        if (UIManager.Open<PopupMenuTab>() is not { } bar)
            return;
        bar.SetTabCount(5);
        bar.SetTab([.. Tabs.Select(Text)], uiNames: null);
        bar.ChangeToggle(2);
        bar.SetBadge(2, 1);
    }

    public static void ShowPreview()
    {
        if (UIManager.Instance.ShowUI<PopupInputPreview>("Etc/PopupInputPreview") is { } preview)
            preview.SetText(Text("Sample_Got"));
    }

    public static void ShowOffer()
    {
        if (PopUpCommon.CreateUI<PopupTalkAsking>() is not { } popup)
            return;
        popup.SetTalkData(new NPCTalkTriggerData { message = Text("Sample_Talk"), portraitSmallTexture = "npc_smith" }, null);
        popup.SetTitle(Text("Sample_Smith"));
        popup.SetSubTitle(Text("Sample_Title"));
        popup.SetInfo(Text("Sample_Leave"));
        if (popup.AddCard<CommonTextCard>() is { } text)
            text.SetCardText(Text("Sample_Question"));
        if (popup.AddCard<CommonItemCard>() is { } reward)
        {
            reward.SetTitle(true);
            foreach (var sword in Swords)
                reward.SetItem(sword, sword.itemId);
        }
        popup.Show();
    }

    public static void ShowResult()
    {
        if (PopupCommonResult.PopupShow<PopupSampleResult>() is not { } popup)
            return;
        popup.InitEventObjectKey(["btn_ok1", "btn_close"]);
        popup.SetText("lbl_zonename", Text("Sample_Boss"));
        popup.SetText("lbl_title1", Text("Sample_Step2"));
        popup.SetText("lbl_ok1", Text("UIConfirm"));
        popup.SetText("lbl_close", Text("UICancel"));
        popup.SetBtnDelegate("btn_ok1", static () => { });
        popup.SetBtnDelegate("btn_close", static () => { });
        _ = Sword;
        popup.ShowItemList([.. Swords.Select(sword => new ItemIdCountPair(sword.itemId, sword.itemId * 100))]);
        popup.StartCorQuit();
    }

    public static void ShowToasts()
    {
        PopupHudMessageBox.Show(Text("Sample_Toast"), 60, 0);
        PopupHudMessageBox2.CustomShow(Text("Sample_Toast2"), 30, eFontColor.Yellow, 60, 0);
        PopupHudMessageGetItem.ShowMsg(Text("Sample_Got"), 60, 0);
        PopupHudMessageBoxQuestProgress.Show(Text("Sample_Quest"));
    }

    public static void ShowTopBar()
    {
        AccountInfo.Instance.userInfo = new UserInfo { paidCash = 3020, mileage = 450 };
        AccountInfo.Instance.AddMyCharacter(new UserCharacter { id = 1, name = Text("Sample_Name"), level = 42, gold = 1284500 });
        AccountInfo.Instance.charGuId = 1;
        var bar = PopupTopbar.SetTopBar(Text("Sample_Title"), ownerId: 0, showMenuTab: false, eWebGuideType.None, flushMemory: false, deleteOwner: false);
        if (bar != null)
            bar.ShowMileage(true);
        ShowSideTabs();
    }

    /// <summary>Shows the options with the pages that exist only in a zone.</summary>
    public static void ShowOptions()
    {
        SceneLoader.Instance.mSceneType = eSceneType.Zone;
        GameConfig.LoadAccountData("sample");
        GameConfig.LoadCharacterData("sample", "sample", "sample");
        UIManager.Open<WindowOption>();
    }

    public static void ShowMask()
    {
        if (UIManager.Instance.ShowUI<WidgetScreenMask>("Battle/WidgetScreenMask") is { } mask)
            mask.PlayOnce();
    }

    public static void ShowLoading()
    {
        if (_LoadingPage.Instance is not { } page)
            return;
        page.Show();
        page.SetProgress(0.375f);
    }

    /// <summary>Shows a tutorial that points at a button of a message box.</summary>
    public static void ShowTutorial()
    {
        var box = PopUpMessageBox.Show(Text("Sample_Title"), Text("Sample_Question"), PopUpMessageBox.ePopupType.OkCancel);
        var lesson = UIManager.Instance.ShowUI<TutorialSample>("gallery/TutorialSample");
        if (box != null && lesson != null)
            lesson.TryAttachTo("target_scene1", box, "btn_ok2");
    }
}
