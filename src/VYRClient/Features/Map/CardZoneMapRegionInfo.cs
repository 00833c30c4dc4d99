using Engine;

namespace VYRClient;

/// <summary>The name of a region on the map.</summary>
public class CardZoneMapRegionInfo : MapMark
{
    [PublicAPI] public static CardZoneMapRegionInfo? Create(Transform parent) => Create<CardZoneMapRegionInfo>(UIName.CARD_MAP_ZONE_REGION_INFO, parent);

    [PublicAPI] public void SetString(string key) => SetLabelFromLocalize(CardMapZone.keyMapIcon, key);
}
