using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Knows the characters of the zone.</summary>
public partial class ZoneManager : SingletonComponent<ZoneManager>
{
    /// <summary>Devices with less memory ask for the characters around the player layer by layer.</summary>
    const int LowMemoryMegabytes = 2049;

    /// <summary>Every character by its id in the zone.</summary>
    public Dictionary<int, ZoneCharacterControl> ZCCDictionary { get; } = [];

    public void RemoveAllCharacter()
    {
        foreach (var character in ZCCDictionary.Values.ToArray())
            RemoveCharacter(character);
    }

    public void RemoveAllCharacterWithoutPC()
    {
        foreach (var character in ZCCDictionary.Values.ToArray())
        {
            if (!character.IsMyPC)
                RemoveCharacter(character);
        }
    }

    public void RemoveCharacter(ZoneCharacterControl character)
    {
        var rules = character.GetCharacterAi();
        ZCCDictionary.Remove(rules.zId);
        EventManager.UnitDelete(rules.zId, rules.character.characterId, character.IsMyPC);
        Destroy(character.Object);
    }

    /// <summary>Asks where the player will appear. The action runs when the answer has been handled.</summary>
    public void SendRequestZoneMySpawnInfo(Action? onSuccess)
    {
        NetworkManager.Instance.SendPacket(new CS_ZoneMySpawnInfo { isLayerSpawn = DeviceInfo.MemoryMegabytes < LowMemoryMegabytes });
        ZonePacketHandler.onZoneMySpawnInfoSuccess += onSuccess;
    }

    /// <summary>Tells the server that the player may appear, and which ground the client knows: 0 for none.</summary>
    public void SendZoneLoadingFinish()
    {
        var navmesh = GetCurrentZoneSettingData() is { } zone ? PathFindManager.Instance.GetNavMesh(zone.zoneId) : null;
        NetworkManager.Instance.SendPacket(new CS_ZoneLoadingFinish { navmeshVersion = navmesh?.createdTime.Ticks ?? 0 });
    }

    protected override void Dispose(bool disposing)
    {
        ZCCDictionary.Clear();
        // An answer that never came must not finish the entry into the next zone.
        ZonePacketHandler.onZoneMySpawnInfoSuccess = null;
    }
}
