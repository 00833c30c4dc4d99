using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A type of ranking that the player can select in the drop-down list <see cref="CardRankingSort"/>.</summary>
public class ListCardRankingSort : UICard
{
    public eRankingType sortType;

    public void SetRankingTypeToggle(bool isOn) => SetToggle("obj_toggleSortType", isOn);

    public void RefreshUI()
    {
        SetLabel("lbl_sortType", Localization.Get(sortType.ToString()));
        SetLabel("lbl_sortType_pr", Localization.Get(sortType.ToString()));
    }

    public virtual void PushCard() => OnPushMemoryPool();
}
