using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Combines and strengthens costumes, in two views that share one list of the player's costumes.</summary>
public partial class WindowCostumeFactory : UIWindow
{
    /// <summary>Views, in the order of the side bar's tabs.</summary>
    public enum ViewID { Composition, Strengthening }

    readonly Dictionary<ViewID, View> _viewDic = [];
    InventoryFrame _inventoryFrame = null!;
    Action<ViewID>? _actionOpenView;

    static InventoryManager Bags => InventoryManager.instance;

    /// <param name="targetItem">item to select, as if the player had clicked it; ignored if <paramref name="viewID"/> is null</param>
    public static void Open(ViewID? viewID = null, Item? targetItem = null)
    {
        var window = UIManager.Open<WindowCostumeFactory>();
        if (window == null || viewID is not { } view)
            return;
        window.ChangeView(view);
        window.StartCoroutine(SelectInNextFrame());

        IEnumerator SelectInNextFrame()
        {
            yield return null;
            window._inventoryFrame.SelectItem(targetItem, silentMode: false);
        }
    }

    public static bool CheckPossibleComposition(Item item, bool isShowFeedbackMsgUI)
    {
        // The reason is null if the item can be composed, and empty if it cannot but there is no message to show.
        var reason = ReasonNotToCompose(item);
        if (isShowFeedbackMsgUI && !string.IsNullOrEmpty(reason))
            Toast.Say(reason);
        return reason is null;
    }

    public void ChangeView(ViewID viewID) => _actionOpenView?.Invoke(viewID);

    public void OnOpenView(ViewID viewID)
    {
        foreach (var (id, view) in _viewDic)
        {
            if (id == viewID)
                view.Open();
            else
                view.Close();
        }
    }

    public void OnCostumeComposition(bool success)
    {
        if (_viewDic[ViewID.Composition] is CompositionView { opened: true } view)
            view.OnCostumeComposition(success);
    }

    public void OnCostumeStrengthening()
    {
        if (_viewDic[ViewID.Strengthening] is StrengtheningView { opened: true } view)
            view.OnCostumeStrengthening();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null);
        PopupTopbar.SetTopBar(Localization.Get("CostumeMix_Main_Name")!, ID, showMenuTab: false, eWebGuideType.CostumeCompositionWindow, flushMemory: true, deleteOwner: true);
        var side = UIManager.Open<PopupMenuSide>();
        if (side == null)
            return;
        side.SetTab([Localization.Get("CostumeMix_MainTab_1")!, Localization.Get("CostumeMix_MainTab_2")!], uiNames: null, tab => OnOpenView((ViewID)tab));
        _actionOpenView = view => side.ChangeToggle((int)view);
        // Selects the first tab, which runs OnOpenView.
        side.ChangeToggle((int)ViewID.Composition);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (!FrameLoop.IsQuitting && UIManager.IsInstall)
            UIManager.Hide<PopupMenuSide>();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        foreach (var view in _viewDic.Values)
            view.OnUIEvent(key);
    }

    protected override void OnInit()
    {
        _inventoryFrame = new InventoryFrame(this);
        _viewDic[ViewID.Composition] = new CompositionView(this, "view_composition");
        _viewDic[ViewID.Strengthening] = new StrengtheningView(this, "view_strengthening");
    }

    /// <summary>Returns the error's text key: null without an error, empty for an error without a message.</summary>
    static string? ReasonNotToCompose(Item item)
    {
        if (!Bags.GetItem(item.mId, out _))
            return Bags.IsEquipedItem(item.mId) ? "CostumeMix_Fail_Message_4" : "";
        if (item.IsLock())
            return "UIEnchantMsgNoMixLockItem";
        return DataManager.Instance.loaderCostumeMixData.CanCostumeMixAboutProbability(item.itemData!.itemRank) ? null : "CostumeMix_Fail_Message_3";
    }
}
