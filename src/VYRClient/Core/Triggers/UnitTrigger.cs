using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises events about the characters in the zone. Checks twice a second whether the player has moved.</summary>
public class UnitTrigger : LastingTrigger
{
    public delegate void UnitCreateTriggerDelegate(int zid, int chaid);
    public delegate void UnitCreateModelTriggerDelegate(int zid, int chaid, bool myPlayer, bool changeModel);
    public delegate void PCSpawnTriggerDelegate(bool isRespawn);
    public delegate void UnitPlayerDungeonEnter(int dungeonType);
    public delegate void UnitPlayerDungeonClear(int dungeonClearType);
    public delegate void UnitPlayerFloorClear(int floor);
    public delegate void UnitHuntTriggerDelegate(int zid, int chaid, int attacker, int race, int value, int level, int mobGrade, int parentAreaId);
    public delegate void UnitDeadTriggerDelegate(int zid, int chaid, int attacker, int race, int value, int level, int mobGrade, int parentAreaId,
        bool isUser, string userGuildName);
    public delegate void UnitCommandDelegate(PlayerCommand cmd);
    public delegate void UnitAniEnterDelegate(eAniTrigger aniTrigger);
    public delegate void UnitChangeZID(int beforeZID, int newZID);
    public delegate void UnitTriggerDelegate(Vector3 deltaVector, SceneObject player);
    public delegate void UnitAliveTriggerDelegate(int zid, int chaid, bool alive);

    const float StandingStill = 1e-10f;

    int playerZID, playerCharID;
    Vector3 prevPos;
    SceneObject? target;
    /// <summary>Whether the next check raises <see cref="onMoveUnit"/> even if the player stands still.</summary>
    bool _isInstantIgnoreCheckChangePosition;

    public event UnitCreateTriggerDelegate? onCreatePlayer;
    /// <summary>Raised when the player's character is removed, and again when the zone's scene is unloaded.</summary>
    public event UnitCreateTriggerDelegate? onDeletePlayer;
    /// <summary>Raised when any character, including the player's, is created or removed.</summary>
    public event UnitCreateTriggerDelegate? onCreateUnit, onDeleteUnit;
    public event UnitCreateModelTriggerDelegate? onCreateModel;
    public event PCSpawnTriggerDelegate? onPCSpawn;
    public event UnitPlayerDungeonEnter? onPlayerDungeonEnter;
    public event UnitPlayerDungeonClear? onPlayerDungeonClear;
    public event UnitPlayerFloorClear? onPlayerFloorClear;
    /// <summary>Raised when the player is credited with a kill.</summary>
    public event UnitHuntTriggerDelegate? onHuntEnemy;
    /// <summary>Raised when any character has died.</summary>
    public event UnitDeadTriggerDelegate? onDeadEnemy;
    public event UnitCommandDelegate? onTransitCommand;
    public event UnitAniEnterDelegate? onPcAniEnter;
    /// <summary>Raised in each frame of movement input, and once more when the input ends.</summary>
    public event Action? onPlayerMoveKey;
    public event Action? onPlayerDead;
    public event Action? onPlayerTapGround;
    public event Action? onPlayerFlightEnd;
    /// <summary>Raised when an NPC speaks during the player's flight, with the text's id.</summary>
    public event Action<int>? onPlayerFlightTalk;
    /// <summary>Raised just before the player's character gets a new id.</summary>
    public event UnitChangeZID? onChangeZID;
    public event UnitTriggerDelegate? onMoveUnit;

    /// <summary>The position of the player's character. Valid only while that character exists.</summary>
    public Vector3 Position => target != null ? target.Transform.Position : prevPos;

    public override eTriggerType GetTriggerType() => eTriggerType.Unit;

    public override void Init()
    {
        target = null;
        playerZID = 0;
        playerCharID = 0;
        _isInstantIgnoreCheckChangePosition = false;
    }

    public override void StartTrigger()
    {
        var manager = Manager;
        manager.GetSceneTrigger().onScene += OnScene;
        manager.onUnitCreatePlayerListener += OnUnitCreatePlayer;
        manager.onUnitPlayerDungeonEnterListener += OnPlayerDungeonEnter;
        manager.onUnitPlayerDungeonClearListener += OnPlayerDungeonClear;
        manager.onUnitPlayerFloorClearListener += OnPlayerFloorClear;
        manager.onUnitDeletePlayerListener += OnUnitDeletePlayer;
        manager.onUnitCreateListener += OnUnitCreate;
        manager.onUnitDeleteListener += OnUnitDelete;
        manager.onUnitCreateModelListener += OnModelCreate;
        manager.onUnitHuntListener += OnUnitHunt;
        manager.onUnitDeadListener += OnUnitDead;
        manager.onUnitCommandListener += OnUnitCommand;
        manager.onPCSpawnListener += OnPCSpawn;
        manager.GetTimerTrigger(TriggerManager.SharedTick).onTrigger += MoveTrigger;
    }

    public override void StopTrigger()
    {
        var manager = Manager;
        manager.GetSceneTrigger().onScene -= OnScene;
        manager.onUnitCreatePlayerListener -= OnUnitCreatePlayer;
        manager.onUnitPlayerDungeonEnterListener -= OnPlayerDungeonEnter;
        manager.onUnitPlayerDungeonClearListener -= OnPlayerDungeonClear;
        manager.onUnitPlayerFloorClearListener -= OnPlayerFloorClear;
        manager.onUnitDeletePlayerListener -= OnUnitDeletePlayer;
        manager.onUnitCreateListener -= OnUnitCreate;
        manager.onUnitDeleteListener -= OnUnitDelete;
        manager.onUnitCreateModelListener -= OnModelCreate;
        manager.onUnitHuntListener -= OnUnitHunt;
        manager.onUnitDeadListener -= OnUnitDead;
        manager.onUnitCommandListener -= OnUnitCommand;
        manager.onPCSpawnListener -= OnPCSpawn;
        manager.GetTimerTrigger(TriggerManager.SharedTick).onTrigger -= MoveTrigger;
    }

    /// <summary>Raises <see cref="onMoveUnit"/> now, as if the player had moved here from the zone's origin.</summary>
    public override void ExecuteTrigger()
    {
        // Changes the last known position, so that MoveTrigger detects a movement and raises onMoveUnit.
        prevPos = Vector3.Zero;
        MoveTrigger(this);
    }

    /// <summary>Makes the next check raise <see cref="onMoveUnit"/> even if the player has not moved.</summary>
    public void ReserveForceMoveTrigger() => _isInstantIgnoreCheckChangePosition = true;

    public void OnChangeZID(int beforeZID, int newZID)
    {
        onChangeZID?.Invoke(beforeZID, newZID);
        if (beforeZID == playerZID)
            playerZID = newZID;
    }

    public void OnPlayerDead() => onPlayerDead?.Invoke();
    public void OnPlayerMoveKey() => onPlayerMoveKey?.Invoke();
    public void OnPlayerTapGround() => onPlayerTapGround?.Invoke();
    public void OnPlayerFlightEnd() => onPlayerFlightEnd?.Invoke();
    public void OnPlayerFlightTalk(int talkId) => onPlayerFlightTalk?.Invoke(talkId);
    public void OnUnitPcAniEnter(eAniTrigger aniTrigger) => onPcAniEnter?.Invoke(aniTrigger);

    void MoveTrigger(TriggerObject trigger)
    {
        if (target == null)
            return;
        var delta = Position - prevPos;
        if (!_isInstantIgnoreCheckChangePosition && delta.LengthSquared() < StandingStill)
            return;
        // Clears the flag before the event: a listener may set it again.
        _isInstantIgnoreCheckChangePosition = false;
        onMoveUnit?.Invoke(delta, target);
        prevPos = Position;
    }

    void OnUnitCreatePlayer(int zid, int chaid)
    {
        onCreatePlayer?.Invoke(zid, chaid);
        onCreateUnit?.Invoke(zid, chaid);
        playerZID = zid;
        playerCharID = chaid;
        var own = ZonePlayer.OwnCharacter;
        target = own == null ? null : own.Object;
        // Changes the last known position, so that MoveTrigger detects a movement and raises onMoveUnit.
        prevPos = -Vector3.UnitY;
        MoveTrigger(this);
    }

    void OnUnitDeletePlayer(int zid, int chaid)
    {
        onDeletePlayer?.Invoke(zid, chaid);
        onDeleteUnit?.Invoke(zid, chaid);
        target = null;
        prevPos = Vector3.Zero;
    }

    void OnUnitCreate(int zid, int chaid) => onCreateUnit?.Invoke(zid, chaid);

    void OnUnitDelete(int zid, int chaid)
    {
        onDeleteUnit?.Invoke(zid, chaid);
        if (zid == playerZID)
            target = null;
    }

    void OnModelCreate(int zid, int chaid, bool myModel, bool changeModel) => onCreateModel?.Invoke(zid, chaid, myModel, changeModel);

    void OnUnitHunt(int zid, int chaid, int attacker, int race, int value, int level, int mobGrade, int parentAreaId) =>
        onHuntEnemy?.Invoke(zid, chaid, attacker, race, value, level, mobGrade, parentAreaId);

    void OnUnitDead(int zid, int chaid, int attacker, int race, int value, int level, int mobGrade, int parentAreaId, bool isUser, string userGuildName) =>
        onDeadEnemy?.Invoke(zid, chaid, attacker, race, value, level, mobGrade, parentAreaId, isUser, userGuildName);

    void OnUnitCommand(PlayerCommand cmd) => onTransitCommand?.Invoke(cmd);
    void OnPCSpawn(bool isRespawn) => onPCSpawn?.Invoke(isRespawn);
    void OnPlayerDungeonEnter(int dungeonType) => onPlayerDungeonEnter?.Invoke(dungeonType);
    void OnPlayerDungeonClear(int dungeonType) => onPlayerDungeonClear?.Invoke(dungeonType);
    void OnPlayerFloorClear(int floor) => onPlayerFloorClear?.Invoke(floor);

    void OnScene(eSceneType sceneType, eSceneTriggerType type, int zoneID)
    {
        if (sceneType == eSceneType.Zone && type == eSceneTriggerType.Unload)
            onDeletePlayer?.Invoke(playerZID, playerCharID);
    }
}
