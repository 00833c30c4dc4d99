using System.Numerics;

namespace VYRShareLib;

// Finds the areas of a zone by spawner or position.
public partial class ZoneSettingData
{
    /// <summary>Returns the areas that a spawner belongs to.</summary>
    [PublicAPI] public List<AreaSettingData> GetAreaSettingDataBySpawnerId(short spawnerId) => areaSettingData.FindAll(area => area.spawnerIds?.Contains(spawnerId) ?? false);

    /// <summary>Returns the most specific area around the position. Logs an error if there is none, because areas should cover the whole zone.</summary>
    public AreaSettingData? GetAreaSettingDataByPosition(Vector3 position)
    {
        // The most specific areas come first.
        foreach (var area in areaSettingData)
        {
            if (DataManager.Instance.loaderArea.IsInsideArea(area.zoneId, area.areaId, position))
                return area;
        }
        VYRLog.Error(position + " is not place in areas. Check Area Data");
        return null;
    }

    public eAreaPKType GetSaftyDataByPosition(Vector3 position) => (eAreaPKType)(GetAreaSettingDataByPosition(position)?.areaPKType ?? 0);

    /// <summary>Clears the list and adds the ids of all areas around the position.</summary>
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
