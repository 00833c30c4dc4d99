using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What a good of the castle's shop is.</summary>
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
        SetLabel("lbl_detail_itemName", _rewardTable?.itemName, !string.IsNullOrEmpty(_rewardTable?.itemName));
        var item = DataManager.Instance.GetItemData(_rewardTable?.itemId ?? 0);
        SetLabel("lbl_detail_itemDesc", ItemUtil.Joined(Localization.Get(_rewardTable?.desc) ?? "", "\n\n", ItemUtil.GetPurchaseWarning(item)));
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is "btn_ok" or "btn_close")
            Hide();
    }

    protected override void OnInit() => IsCanBackBtn = true;
}
