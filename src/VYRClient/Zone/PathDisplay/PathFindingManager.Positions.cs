using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// For developers: shows where the characters near the player are according to the server.
public partial class PathFindingManager
{
    const float SecondsBetweenRequests = 0.1f;

    /// <summary>Position markers, by the actor ids of their characters.</summary>
    public readonly Dictionary<int, SceneObject> mapPositionDictionary = [];

    /// <summary>Navmesh that <see cref="InitZoneData"/> loads from a file.</summary>
    public readonly Quillmarks navMesh = new();

    Coroutine? CoCharacterPositionLoop;

    public bool isCharacterPositionLoop { get; set; }

    /// <summary>Whether every position marker shows the actor id of its character.</summary>
    public bool ZidShowAll { get; set; }
    /// <summary>Whether every position marker shows the data of its character.</summary>
    public bool CharacterInfoShowAll { get; set; }

    [PublicAPI]
    public bool InitZoneData(string fileName, int zoneId)
    {
        isCharacterPositionLoop = false;
        navMesh.InitZoneData("Data/Table/PathNodeData/" + fileName, zoneId);
        return true;
    }

    /// <summary>Toggles the markers that show where nearby characters are according to the server.</summary>
    public void SendCharacterPosition() => SendCharacterPosition(!isCharacterPositionLoop);

    /// <summary>Shows or hides markers where nearby characters are according to the server.</summary>
    public void SendCharacterPosition(bool enable)
    {
        if (isCharacterPositionLoop == enable)
            return;
        isCharacterPositionLoop = enable;
        if (enable)
        {
            CoCharacterPositionLoop = StartCoroutine(RequestPositions());
            return;
        }
        // Returns the markers to their pool.
        foreach (var marker in mapPositionDictionary.Values)
            ResourceManager.Instance.PushHitObject(marker);
        mapPositionDictionary.Clear();
        StopCoroutine(CoCharacterPositionLoop);
    }

    IEnumerator RequestPositions()
    {
        while (isCharacterPositionLoop)
        {
            NetworkManager.Instance.SendPacket(new CS_CheatCharacterPosition());
            yield return Waiters.Seconds(SecondsBetweenRequests);
        }
    }

    public void SetZidShowAll(bool bAll)
    {
        ZidShowAll = bAll;
        foreach (var zId in mapPositionDictionary.Keys)
        {
            if (StateOf(zId) is { } state)
                state.bZidShow = bAll;
        }
    }

    public void SetCharacterInfoAll(bool bAll)
    {
        CharacterInfoShowAll = bAll;
        foreach (var zId in mapPositionDictionary.Keys)
        {
            if (StateOf(zId) is { } state)
                state.bCharacterInfo = bAll;
        }
    }

    [PublicAPI] public bool IsEnableZidShow(int zId) => StateOf(zId) is { bZidShow: true };
    [PublicAPI] public bool IsEnableCharacterInfo(int zId) => StateOf(zId) is { bCharacterInfo: true };
    [PublicAPI] public bool IsEnableStatusEffect(int zId) => StateOf(zId) is { bStatusEffect: true };

    /// <summary>Sets which texts the position marker of a character shows.</summary>
    [PublicAPI]
    public void SetDetailCharacterPosition(int zId, bool showsZid, bool showsCharacterInfo, bool showsStatusEffect)
    {
        if (StateOf(zId) is not { } state)
            return;
        state.bZidShow = showsZid;
        state.bCharacterInfo = showsCharacterInfo;
        state.bStatusEffect = showsStatusEffect;
    }

    DebugStateComponent? StateOf(int zId) =>
        mapPositionDictionary.TryGetValue(zId, out var marker) && marker != null ? marker.GetComponent<DebugStateComponent>() : null;
}
