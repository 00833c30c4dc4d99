using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Controls the player's own character in a zone.</summary>
public partial class ZonePlayer : SingletonComponent<ZonePlayer>, IEachFrame
{
    const float StatusEffectPeriod = 1, AreaTypePeriod = 2;

    ZoneCameraMain? cameraMain;
    int usedRetreatItemCount = 1;
    float _checkStatusEffectdt;
    float _checkAreaTypedt = 999999; // makes the first frame check the area

    /// <summary>The player's character. Destroyed objects become null, so that ?. and ?? work.</summary>
    public ZoneCharacterControl? PC { get => field != null ? field : null; set; }

    /// <summary>The player's character, or null. Works also while there is no <see cref="ZonePlayer"/>.</summary>
    public static ZoneCharacterControl? OwnCharacter => IsInstall ? Instance.PC : null;

    /// <summary>Stats and game rules of the player's character. Null without a character.</summary>
    public static CharacterAi? OwnRules => OwnCharacter is { } own ? own.GetCharacterAi() : null;

    public string PCName => PC != null && Ai.GetName() is { } name ? name : "";
    public short PCLevel => PC != null ? Ai.level : (short)0;
    public int UsedRetreatItemCount { get => usedRetreatItemCount; set => usedRetreatItemCount = value; }

    /// <summary>The player's character, for code that runs only while there is one.</summary>
    ZoneCharacterControl Own => PC!;
    CharacterAi Ai => Own.GetCharacterAi();
    Locomotion Locomotion => Own.GetLocomotion();

    static UnitTrigger Units => EventManager.Trigger.GetUnitTrigger();
    static AccountConfigData.Client Options => GameConfig.Account!.clientSave;

    [PublicAPI] public CharacterAi.QuestEvents? GetPCQuestEvents() => OwnRules?.questEvents;

    public bool IsPlayer(ModelController? a, ModelController? b)
    {
        if (PC == null || PC.Model == null)
            return false;
        return a == PC.Model || b == PC.Model;
    }

    [PublicAPI] public bool IsPlayer(ZoneCharacterControl? a, ZoneCharacterControl? b) => PC != null && (a == PC || b == PC);
    public bool IsPC(int zid) => PC != null && Ai.zId == zid;

    public void SendPacket(IPacket packet) => NetworkManager.Instance.SendPacket(packet);

    // Creates the states in OnWake, because OnStart may run after SetPC.
    protected override void OnWake() => InitFSM();

    /// <summary>Sets up the player's character, with its camera and HUD, when it first spawns in the zone.</summary>
    public void SetPC(ZoneCharacterControl player)
    {
        Name = "ZonePlayer";
        cameraMain = ZoneCameraMain.Instance;
        PC = player;
        StreamingManager.SetStreamTarget(player.Transform);
        Init();
        player.IsMyPC = true;
        player.Name = "PC";
        SubscribeAchievements();
        PrecacheAll();
        GameManager.Instance.SetAudioListener(player.Transform);
        RefreshHud();
        cameraMain.EnableCameraGesture(true);
        cameraMain.SetWideCamera(SceneLoader.Instance.IsWorldRaidDungeun());
        AnnounceHero();
    }

    /// <summary>Resets the state that must not outlast a death or a change of zone.</summary>
    public void Init()
    {
        isLockQuestTeleport = false;
        Locomotion.notify -= LocomotionHandler;
        Locomotion.notify += LocomotionHandler;
        ResetCommand();
        ResetCurEnemy();
        Pick(target: null, isAuto: false, isInteraction: false);
        isPkItemDroppedWhenDead = false;
        isAutoPlayPause = false;
        isNormalAttackMode = false;
        canInputControl = true;
        canSendUserItem = true;
        curAutoPlay.Clear();
        ClearAggroTable();
        lastTimejump = 0;
        lastPacketBuildTime = 0;
        normalAttackAniStartTime = 0;
        moveDir = Vector3.Zero;
        moveDirPrev = Vector3.Zero;
        usedRetreatItemCount = 1;
        // Forgets a gathering that has not ended.
        Collection.Clear();
    }

    public void RespawnInit(eSpawnType spawnType)
    {
        // The colosseum teleports a character only to move it out of the waiting room. Auto play, which Init ends, then continues.
        var leavesWaitingRoom = spawnType == eSpawnType.Teleport && PCAreaType == eZoneAreaType.Colosseum;
        var continuesAutoPlay = leavesWaitingRoom && curAutoPlay.type == eAutoPlayType.BattleAround;
        Init();
        // Updates the area before quick slots check it: buff potions are not used automatically in camps.
        UpdatePCAreaType();
        if (spawnType == eSpawnType.UserSpotSpawn && _isReservedShowGrowthGuidWhenZoneSpawn)
        {
            _isReservedShowGrowthGuidWhenZoneSpawn = false;
            ShowWaysToGrow();
        }
        ZoneCameraMain.Instance.SetDefaultView();
        RestartZonePlayer();
        if (continuesAutoPlay)
            StartAutoPlay(eAutoPlayType.BattleAround, Ai.position);
        RefreshHud();
        ZoneCameraMain.Instance.EnableCameraGesture(true);
        AnnounceRevival();
    }

    public void RestartZonePlayer()
    {
        StopAllCoroutines();
        NextState(eState.Idle, endTime: 0);
        StartCoroutine(NotifyAreaChange());
    }

    /// <summary>Runs when the character's model has loaded after its first spawn in the zone.</summary>
    public void ZoneLoadingFinished()
    {
        BindHud();
        ZoneCameraMain.Instance.SetTarget(Own, speed: 0, isSmooth: false);
        PlatformManager.Instance.OnZoneEnter();
        PlatformManager.Instance.SetUserLevel(PCLevel);
        RestartZonePlayer();
        // SceneLoader removes the handler when it has run.
        SceneLoader.Instance.onUnloadLoadingSceneWhenNotLobby += OnUnloadLoadingSceneWhenNotLobby;
        OnZoneEntered();
        if (Ai.IsDead())
            LieDead();
    }

    /// <summary>Changes the actor id of the player's character, after a change of channel.</summary>
    public void ChangeMyZoneId(int zid)
    {
        if (PC == null)
            return;
        var wasRegistered = ZoneManager.Instance.ZCCDictionary.Remove(Ai.zId);
        if (!wasRegistered)
            return;
        PC.SetNewZID(zid);
        ZoneManager.Instance.ZCCDictionary[zid] = PC;
    }

    /// <summary>Runs before the actors, so that movement starts in the same frame.</summary>
    public int FrameOrder => -1;

    public void EachFrame()
    {
        if (PC == null || cameraMain == null)
            return;
        UpdateFSM(this, cmdCur, Clock.Delta);
        UpdateBattleBGM();
        PlayStepSound();
        var isStatusEffectWaiting = WaitStatusEffectTick(StatusEffectPeriod);
        if (!isStatusEffectWaiting)
            Ai.UpdateDuration(StatusEffectPeriod);
        var isAreaTypeWaiting = WaitAreaTypeTick(AreaTypePeriod);
        if (!isAreaTypeWaiting)
            UpdatePCAreaType();
        Ai.UpdateItemDalayCoolDown(Clock.Delta);
        // Sends a ping only if one is due.
        NetworkManager.Instance.SendPing();
    }

    void UpdateCooldown(float delta)
    {
        Ai.cooldownNormalAttack = MathF.Max(0, Ai.cooldownNormalAttack - delta);
        if (Own.Model != null)
            Own.Model.cooldownShock = MathF.Max(0, Own.Model.cooldownShock - delta);
        SkillManager.instance.UpdateSkillCooldown(delta);
    }

    bool WaitStatusEffectTick(float period) => WaitTick(ref _checkStatusEffectdt, period);
    bool WaitAreaTypeTick(float period) => WaitTick(ref _checkAreaTypedt, period);

    /// <summary>Adds the frame's time to <paramref name="sum"/>. False if the period is over.</summary>
    static bool WaitTick(ref float sum, float period)
    {
        sum += Clock.Delta;
        if (sum < period)
            return true;
        sum = 0;
        return false;
    }

    /// <summary>Shows a text on the HUD, normally the reason why a command has no effect. Returns false.</summary>
    static bool Refuse(string textKey)
    {
        ChatManager.Instance.SystemNotifyOnHud(Localization.Get(textKey));
        return false;
    }

    protected override void Dispose(bool disposing)
    {
        cameraMain = null;
        if (!disposing)
            return;
        ResetCommand();
        // Skips Clear if the EventManager, which it needs, is already destroyed.
        if (EventManager.IsInstall)
            Collection.Clear();
    }
}
