/*
 * Shows the name and description of one shop article. CardSiegeShop opens the popup and sets
 * RewardTable, whose setter redraws it at once.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Describes an article of the castle's shop.</summary>
public class PopupSiegeShopDetailInfo : UIPopup1
{
    SiegeRewardShopTable? _rewardTable;

    public SiegeRewardShopTable? RewardTable
    {
        get => _rewardTable;
        set
        {
            _rewardTable = value;
            RefreshInfo();
        }
    }

    public void RefreshInfo()
    {
        // Asks for a translation only if there is a name to look up.
        SetLabel("lbl_detail_itemName", _rewardTable?.itemName, localize: !string.IsNullOrEmpty(_rewardTable?.itemName));
        SetLabel("lbl_detail_itemDesc", Localization.Get(_rewardTable?.desc) ?? "");
        // Resets the scroll position, because the description shown before may have been scrolled.
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_ok" or "btn_close"))
            Hide();
    }

    protected override void OnInit() => IsCanBackBtn = true;
}
