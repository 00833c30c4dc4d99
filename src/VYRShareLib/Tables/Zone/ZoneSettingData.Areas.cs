using System.Numerics;

namespace VYRShareLib;

/// <summary>Which areas of the zone lie where.</summary>
public partial class ZoneSettingData
{
    /// <summary>The areas that a spawner belongs to.</summary>
    public List<AreaSettingData> GetAreaSettingDataBySpawnerId(short spawnerId) => areaSettingData.FindAll(area => area.spawnerIds?.Contains(spawnerId) ?? false);

    /// <summary>The most specific area around the position. A zone should leave no place without one.</summary>
    public AreaSettingData? GetAreaSettingDataByPosition(Vector3 position)
    {
        foreach (var area in areaSettingData)
        {
            if (DataManager.Instance.loaderArea.IsInsideArea(area.zoneId, area.areaId, position))
                return area;
        }
        VYRLog.Error(position + " is not place in areas. Check Area Data");
        return null;
    }

    public eAreaPKType GetSaftyDataByPosition(Vector3 position) => (eAreaPKType)(GetAreaSettingDataByPosition(position)?.areaPKType ?? 0);

    /// <summary>Puts the ids of all areas around the position into the caller's list, which it empties first.</summary>
    public List<short> GetAllAreaSettingDataIdByPosition(Vector3 position, ref List<short> listAreaSettingData)
    {
        listAreaSettingData.Clear();
        if (DataManager.Instance.loaderArea is not { } areas)
        {
            VYRLog.Warn("GetAllAreaSettingDataIdByPosition areaData가 없음 " + position);
            return listAreaSettingData;
        }
        foreach (var area in areaSettingData)
        {
            if (areas.IsInsideArea(area.zoneId, area.areaId, position))
                listAreaSettingData.Add(area.areaId);
        }
        if (listAreaSettingData.Count == 0)
            VYRLog.Warn("Position is not place in areas. Check Area Data");
        return listAreaSettingData;
    }
}
