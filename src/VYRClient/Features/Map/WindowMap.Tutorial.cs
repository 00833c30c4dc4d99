using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What the lessons about the map point at.</summary>
[OptionalKeys("btn_tab")]
public partial class WindowMap
{
    const int FramesBeforeSearch = 30;

    CardMapZoneIcon? _cardMapZoneIconForTutorialMoveToWarehouse;

    public ListCardHuntInfo? GetFirstCardHuntInfo() => cardMapHuntInfo.GetFirstCardHuntInfo();
    public SceneObject? GetMemoryHereCardGameObj() => cardMapMemory.GetMemoryHereCardGameObj();
    public SceneObject? GetFirstMemoriedCardGameObj() => cardMapMemory.GetFirstMemoriedCardGameObj();

    public SceneObject? GetMemoryListTabGameObj() =>
        PopupMenuSide.GetCardMenuSide((int)eMapTab.Memory) is { } tab ? tab.GetUIEventObject("btn_tab")!.Object : null;

    public void StartTutorialMap1() => SelectTab(eMapTab.HuntInfo, true);

    /// <summary>Soon brings the nearest keeper of a warehouse into the middle.</summary>
    public void StartTutorialMapMoveToWarehouse()
    {
        _cardMapZoneIconForTutorialMoveToWarehouse = null;
        StartTutorialMap1();
        StartCoroutine(CoroutineUtil.DelayRoutineTick(FramesBeforeSearch, () =>
        {
            if (ZonePlayer.OwnCharacter is not { } hero)
                return;
            var keeper = cardMapZone.GetCardMapZoneIconList().Where(icon => icon.isWarehouse).MinBy(icon => icon.originalWorldPosition.Distance2D(hero.GetCharacterAi().position));
            _cardMapZoneIconForTutorialMoveToWarehouse = keeper;
            if (keeper != null)
                cardMapZone.SetCenterPosition(keeper.originalWorldPosition);
        }));
    }

    /// <summary>None until it is found, and once its card stands for something else.</summary>
    public CardMapZoneIcon? FindTutorialMapMoveToWarehouseTargetCard()
    {
        var keeper = _cardMapZoneIconForTutorialMoveToWarehouse;
        return keeper != null && keeper.isWarehouse ? keeper : null;
    }
}
