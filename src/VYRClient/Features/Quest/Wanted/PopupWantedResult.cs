/*
 * Fills the reward slot and its gold and exp labels from a quest, and deletes itself on the OK or
 * back button. OnInit creates the slot, so it must run before SetReward.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the reward of a wanted quest.</summary>
public class PopupWantedResult : UIPopup1
{
    QuestRewardSlot? _reward;

    public void SetReward(QuestData questData) => _reward!.ShowWanted(questData, "label_reward_gold", "label_reward_exp");

    public override void OnStackBackBtn(ref bool isPopStack) => OnBtnOk();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_ok")
            OnBtnOk();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        _reward ??= new(this, "itemcard_base");
    }

    void OnBtnOk() => UIManager.Instance.DeleteUI(ID);
}
