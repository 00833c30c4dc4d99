using Engine;
using VYRShareLib;

namespace VYRClient;

// Finds the parts of the map window that tutorials point at.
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

    public void StartTutorialMap1() => SelectTab(eMapTab.HuntInfo, callback: true);

    /// <summary>Waits <see cref="FramesBeforeSearch"/> frames, then centres the map on the nearest storage NPC.</summary>
    public void StartTutorialMapMoveToWarehouse()
    {
        _cardMapZoneIconForTutorialMoveToWarehouse = null;
        StartTutorialMap1(); // shows the map around the player
        StartCoroutine(CoroutineUtil.DelayRoutineTick(FramesBeforeSearch, () =>
        {
            if (ZonePlayer.OwnCharacter is not { } hero)
                return;
            var keeper = cardMapZone.GetCardMapZoneIconList().Where(icon => icon.isWarehouse)
                .MinBy(icon => icon.originalWorldPosition.Distance2D(hero.GetCharacterAi().position));
            _cardMapZoneIconForTutorialMoveToWarehouse = keeper;
            if (keeper != null)
                cardMapZone.SetCenterPosition(keeper.originalWorldPosition);
        }));
    }

    /// <summary>Returns the storage NPC's icon, or null if it was not found yet or has been removed.</summary>
    public CardMapZoneIcon? FindTutorialMapMoveToWarehouseTargetCard()
    {
        var keeper = _cardMapZoneIconForTutorialMoveToWarehouse;
        return keeper != null && keeper.isWarehouse ? keeper : null;
    }
}
