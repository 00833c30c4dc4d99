using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The register of every character that is shown in the zone. It lives and dies with the zone's scene.</summary>
public partial class ZoneManager : SingletonComponent<ZoneManager>
{
    /// <summary>Devices with less memory ask for the characters around the player layer by layer.</summary>
    const int LowMemoryMegabytes = 2049;

    public bool isPVP;

    /// <summary>In the order of their coming. Nobody may spawn or remove while walking it: see <see cref="FindAllCharacter"/>.</summary>
    public List<ZoneCharacterControl> ZCCList { get; } = [];

    /// <summary>Every character by its id in the zone.</summary>
    public Dictionary<int, ZoneCharacterControl> ZCCDictionary { get; } = [];

    /// <summary>The living, around whom walkers make their way.</summary>
    public List<ICharacterAi> ChracterAiList { get; } = [];

    protected override void OnWake() => ZoneCharacterControl.detailUserModelCount = 0;

    protected override void OnStart() => StartCoroutine(SetUp());

    /// <summary>Whoever asks for the manager while the zone loads is early: its scene has to be there.</summary>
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

    /// <summary>Registers a character, unless one with its id is there already. None when the tables lack its row.</summary>
    /// <param name="isSpawn">It is new in the zone, not only in sight.</param>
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
        zcc.Transform.SetParent(zccRootTr, false);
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
            // Half a character must not stay.
            ZCCDictionary.Remove(c.zId);
            zcc.RemoveToPool(0);
            throw;
        }
        ZCCList.Add(zcc);
        var rules = zcc.GetCharacterAi();
        if (rules.IsAlive() && !ChracterAiList.Contains(zcc))
            ChracterAiList.Add(zcc);
        return zcc;
    }

    /// <summary>The character leaves the register at once; its object goes back to the pool after the delay.</summary>
    public void RemoveCharacter(ZoneCharacterControl zcc, float delay)
    {
        var rules = zcc.GetCharacterAi();
        // A body that still lies there may have the id of a character that came after it.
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

    /// <summary>Asks where the player will appear. The action runs when the answer has been handled.</summary>
    public void SendRequestZoneMySpawnInfo(Action? onSuccess)
    {
        NetworkManager.Instance.SendPacket(new CS_ZoneMySpawnInfo { isLayerSpawn = DeviceInfo.MemoryMegabytes < LowMemoryMegabytes });
        ZonePacketHandler.onZoneMySpawnInfoSuccess += onSuccess;
    }

    /// <summary>Tells the server that the player may appear, and which ground the client knows.</summary>
    public void SendZoneLoadingFinish()
    {
        NetworkManager.Instance.SendPacket(new CS_ZoneLoadingFinish { navmeshVersion = NavmeshTime().Ticks });
        GraphManager.Instance.OnSendZoneLoadingFinish();
    }

    /// <summary>When the zone's navmesh was made; 0 ticks without one.</summary>
    public DateTime NavmeshTime() =>
        GetCurrentZoneSettingData() is { } zone && PathFindManager.Instance.GetNavMesh(zone.zoneId) is { } navmesh ? navmesh.createdTime : default;

    protected override void Dispose(bool disposing)
    {
        if (!disposing)
            return;
        // An answer that never came must not finish the entry into the next zone.
        ZonePacketHandler.onZoneMySpawnInfoSuccess = null;
        if (FrameLoop.IsQuitting)
            return;
        foreach (var zcc in FindAllCharacter())
        {
            // When the whole scene goes, characters may have gone before their manager.
            if (zcc != null)
                RemoveCharacter(zcc, delay: 0);
        }
        ZCCDictionary.Clear();
        ZCCList.Clear();
        ChracterAiList.Clear();
    }
}
