using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Adds, finds and removes the characters that are shown in a zone.</summary>
public partial class ZoneManager : SingletonComponent<ZoneManager>
{
    /// <summary>Memory size below which the client sets <see cref="CS_ZoneMySpawnInfo.isLayerSpawn"/> in its request to the server.</summary>
    const int LowMemoryMegabytes = 2049;

    public bool isPVP;

    /// <summary>All characters in the order of their arrival. Loops that add or remove characters need <see cref="FindAllCharacter"/>.</summary>
    public List<ZoneCharacterControl> ZCCList { get; } = [];

    /// <summary>All characters by actor id (zId).</summary>
    public Dictionary<int, ZoneCharacterControl> ZCCDictionary { get; } = [];

    /// <summary>Living characters, as obstacles that moving characters avoid. Doors remove themselves from the list.</summary>
    public List<ICharacterAi> ChracterAiList { get; } = [];

    protected override void OnWake() => ZoneCharacterControl.detailUserModelCount = 0;

    protected override void OnStart() => StartCoroutine(SetUp());

    /// <summary>Sets up the zone's objects once its scene has loaded. The manager may be created earlier.</summary>
    IEnumerator SetUp()
    {
        while (Object.Scene.Name == SceneLoader.cstrLoadingSceneName)
            yield return null;
        CreateSceneObjects();
        isPVP = DataManager.Instance.loaderZoneSetting?.IsPVPZone(SceneLoader.Instance.enterZoneId) ?? false;
        RestartCoroutines();
    }

    public void RestartCoroutines()
    {
        StopAllCoroutines();
        EndLoot(_lootEffects);
        _lootEffects.Clear();
        StartCoroutine(DetailCharacterRequest());
    }

    /// <summary>Returns or creates the character of <paramref name="c"/>. Null if the tables have no row for it.</summary>
    /// <param name="isSpawn">true if the character has just spawned, false if it only came into view</param>
    /// <param name="spawnType">is not used</param>
    public ZoneCharacterControl? SpawnCharacter(Character c, bool isMyPlayer, bool isSpawn, eSpawnType spawnType)
    {
        if (!ZCCDictionary.TryGetValue(c.zId, out var zcc))
        {
            if (DataManager.Instance.GetCharacterStatData(c.characterId) is not { } row)
            {
                Log.Error($"The server shows the character {c.characterId}, which the tables lack");
                return null;
            }
            zcc = Register(c, isMyPlayer, isSpawn);
            if (row.Type is eCharacterStatType.Monster or eCharacterStatType.Npc or eCharacterStatType.FieldObject)
                zcc.Object.GetOrAdd<ZoneCharacterBehavior>().Init(zcc);
            EventManager.UnitCreate(c.zId, c.characterId, isMyPlayer);
        }
        if (zcc.GetCharacterAi().IsManorGuardianNpc())
            RequestDetailInfo(c.zId);
        return zcc;
    }

    ZoneCharacterControl Register(Character c, bool isMyPlayer, bool isSpawn)
    {
        var zcc = PopZCC();
        zcc.Transform.SetParent(zccRootTr, keepWorld: false);
        zcc.Transform.Position = (Vector3)c.position;
        zcc.Transform.Forward = c.position.GetFoward();
        zcc.Object.SetActive(true);
        ZCCDictionary.Add(c.zId, zcc);
        try
        {
            zcc.SpawnNewCharacter(c, isMyPlayer, isSpawn);
        }
        catch
        {
            // Removes the character, because it is incomplete after the exception.
            ZCCDictionary.Remove(c.zId);
            zcc.RemoveToPool(delay: 0);
            throw;
        }
        ZCCList.Add(zcc);
        var rules = zcc.GetCharacterAi();
        if (rules.IsAlive() && !ChracterAiList.Contains(zcc))
            ChracterAiList.Add(zcc);
        return zcc;
    }

    /// <summary>Removes the character. Its object returns to the pool after 0.75 * <paramref name="delay"/> seconds.</summary>
    public void RemoveCharacter(ZoneCharacterControl zcc, float delay)
    {
        var rules = zcc.GetCharacterAi();
        // Skips removed characters: a new character may have the same id now.
        if (!ZCCDictionary.TryGetValue(rules.zId, out var registered) || !ReferenceEquals(registered, zcc))
            return;
        ZCCDictionary.Remove(rules.zId);
        ZCCList.Remove(zcc);
        ChracterAiList.Remove(zcc);
        unManagedCharacterList.Remove(zcc);
        EventManager.UnitDelete(rules.zId, rules.charId, zcc.IsMyPC);
        zcc.RemoveToPool(delay);
    }

    public void RemoveCharacterWithoutPC(ZoneCharacterControl zcc, float delay)
    {
        if (!zcc.IsMyPC)
            RemoveCharacter(zcc, delay);
    }

    public void RemoveCharacterWithoutPC(int zId, float delay)
    {
        if (ZCCDictionary.TryGetValue(zId, out var zcc))
            RemoveCharacterWithoutPC(zcc, delay);
    }

    public void RemoveAllCharacter()
    {
        foreach (var zcc in FindAllCharacter())
            RemoveCharacter(zcc, delay: 0);
    }

    public void RemoveAllCharacterWithoutPC()
    {
        foreach (var zcc in FindAllCharacter())
            RemoveCharacterWithoutPC(zcc, delay: 0);
    }

    /// <summary>Requests the position where the player will spawn. <paramref name="onSuccess"/> runs when the position has arrived.</summary>
    public void SendRequestZoneMySpawnInfo(Action? onSuccess)
    {
        NetworkManager.Instance.SendPacket(new CS_ZoneMySpawnInfo { isLayerSpawn = DeviceInfo.MemoryMegabytes < LowMemoryMegabytes });
        ZonePacketHandler.onZoneMySpawnInfoSuccess += onSuccess;
    }

    /// <summary>Notifies the server that the player can spawn, and sends the version of the client's navmesh.</summary>
    public void SendZoneLoadingFinish()
    {
        NetworkManager.Instance.SendPacket(new CS_ZoneLoadingFinish { navmeshVersion = NavmeshTime().Ticks });
        GraphManager.Instance.OnSendZoneLoadingFinish();
    }

    /// <summary>Returns the creation time of the zone's navmesh; 0 ticks without a navmesh.</summary>
    public DateTime NavmeshTime() =>
        GetCurrentZoneSettingData() is { } zone && PathFindManager.Instance.GetNavMesh(zone.zoneId) is { } navmesh ? navmesh.createdTime : DateTime.MinValue;

    protected override void Dispose(bool disposing)
    {
        if (!disposing)
            return;
        // Removes the callbacks that wait for a reply, because they must not run in the next zone.
        ZonePacketHandler.onZoneMySpawnInfoSuccess = null;
        if (FrameLoop.IsQuitting)
            return;
        foreach (var zcc in FindAllCharacter())
        {
            // Skips characters that were destroyed before this manager, together with the scene.
            if (zcc != null)
                RemoveCharacter(zcc, delay: 0);
        }
        ZCCDictionary.Clear();
        ZCCList.Clear();
        ChracterAiList.Clear();
    }
}
