using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The billboard above a character, with parts such as the name and the HP bar.</summary>
public partial class WorldCharacterBillBoard : UIWorld, IEachFrame
{
    /// <summary>Flags for the billboard's parts.</summary>
    [Flags]
    public enum eBillBoard { none = 0, namecard = 1, damage = 2, chat = 4, lifebar = 8, quest = 16, talkNPC = 32, targetCandidate = 64, All = int.MaxValue }

    /// <summary>Whether the billboard turns and scales in this frame.</summary>
    delegate bool ScaleUpdateCondition();

    /// <summary>Metres per canvas unit, while the camera's distance is from <see cref="maxDistance"/> (near) to <see cref="minDistance"/> (far).</summary>
    const float FixedScale = 0.01f;

    /// <summary>Camera distances in metres at which the billboard has its maximum and minimum size on the screen.</summary>
    const float maxDistance = 10, minDistance = 16;

    static readonly Vector3 v3BillBoardOffset = new(0, 0.4f, 0);

    /// <summary>Whether to show also the guild names of players who are neither allied nor hostile.</summary>
    public static bool showGuild;

    public static bool showCharacterName = true, showMonsterName = true, showMyName = true, showNPCName = true, showLifebar;

    readonly ZCCRef _zccRef = new();
    float characterHeight;
    eBillBoard billboardActive;
    ScaleUpdateCondition _scaleUpdateCondition = UpdateConditionAlways;

    /// <summary>Whether the billboard is attached to the character's model or a bone.</summary>
    bool _useNamecardBone;

    static WorldCharacterBillBoard() => UIManager.AllDeleted += static () =>
    {
        WorldDamageCard.ClearWorldDamageCardPool();
        ClearWorldBillBoardPool();
    };

    ZoneCharacterControl? Character => _zccRef.Get();

    public static void CreateWorldBillBoardPool()
    {
        ResourceManager.CreateTypePool(count: 5, static () => (WorldCharacterBillBoard)CreateNew("world/WorldCharacterBillBoard")!,
            onPop: static billboard => billboard.PopPool(EffectManager.Instance.Transform), onPush: static billboard => billboard.PushPool());
        WorldNameCard.CreateWorldNameCardPool();
        WorldChatBox.CreateWorldChatBoxPool();
        WorldEmojiBox.CreateWorldEmojiBoxPool();
        WorldIndicator.CreateWorldIndicatorPool();
        WorldLifeBar.CreateWorldLifeBarPool();
        WorldTargetCandidate.CreateWorldTargetCandidatePool();
        _activeLifebarCount = 0;
    }

    public static void ClearWorldBillBoardPool()
    {
        ResourceManager.ClearTypePool<WorldCharacterBillBoard>();
        ResourceManager.ClearTypePool<WorldNameCard>();
        ResourceManager.ClearTypePool<WorldChatBox>();
        ResourceManager.ClearTypePool<WorldEmojiBox>();
        ResourceManager.ClearTypePool<WorldIndicator>();
        ResourceManager.ClearTypePool<WorldLifeBar>();
        ResourceManager.ClearTypePool<WorldTargetCandidate>();
        _activeLifebarCount = 0;
    }

    /// <summary>Returns the billboard's scale at a distance in metres along the camera's axis.</summary>
    public static float ScaleAtDepth(float depth) => FixedScale * depth / Math.Clamp(depth, maxDistance, minDistance);

    public void AttachCharacter(ZoneCharacterControl newZcc)
    {
        _zccRef.Set(newZcc);
        namecardShowOption = eNameCardShowOption.None;
        markerType = eNameCardMarkerType.None;
        _useNamecardBone = false;
        distShow = false;
        characterHeight = 0;
        enable = true;
        Transform.SetParent(newZcc.Transform, keepWorld: false);
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, new Vector3(FixedScale));
        Object.SetActive(true);
        // Always updates the player's own billboard, but others only if they are targets, or near and not empty.
        _scaleUpdateCondition = newZcc.IsMyPC ? UpdateConditionAlways : UpdateConditionMonsterNPCFieldObj;
        SetAutoAxisUpdate(true);
        SetAutoScaleUpdate(true, FixedScale);
        if (showLifebar && newZcc.IsMyPC)
            SetLifebar();
        newZcc.UpdateStatEvent += UpdateHP;
        newZcc.AliveEvent += HandleAliveEvent;
    }

    public void DetachCharacter()
    {
        ReleaseCharacter();
        Transform.SetParent(UIManager.Instance.Transform, keepWorld: false);
    }

    public void SetCharacterHeight(float height)
    {
        characterHeight = height;
        RefreshPosition();
    }

    public void RefreshPosition()
    {
        if (!_useNamecardBone)
            Transform.LocalPosition = new Vector3(0, characterHeight, 0) + v3BillBoardOffset;
    }

    /// <summary>Attaches the billboard to the character's model or actor. On the model, it rises when a player mounts.</summary>
    /// <param name="useBone">true to attach the billboard to the model; false to return it to the actor before the model is removed</param>
    public void SetParentToNamecardBone(bool useBone, ZoneCharacterControl zcc)
    {
        if (!_zccRef.Is(zcc) || zcc.Model == null)
            return;
        _useNamecardBone = useBone;
        var bone = useBone && zcc.charAi.IsUser() ? zcc.Model.GetNamecardBone() : null;
        if (bone != null)
        {
            Transform.SetParent(bone);
            Transform.LocalPosition = Vector3.Zero;
        }
        else
        {
            Transform.SetParent(useBone ? zcc.Model.Transform : zcc.Transform);
        }
        // Moves the billboard above the actor, unless it is attached to the model.
        RefreshPosition();
    }

    public Vector3 GetCurrentScale() => Transform.WorldScale;

    public void EachFrame()
    {
        if (Clock.Time >= _attackerLifebarUntil)
            EndAttackerLifebar();
        if (Clock.Time >= _nextDistanceCheck)
            WatchDistance();
    }

    public override void AxisUpdateLoop()
    {
        // Skips empty or distant billboards, except the player's own and targets.
        if (!_scaleUpdateCondition())
            return;
        if (worldCamera == null)
            SetMainCamera();
        base.AxisUpdateLoop();
        // Hides overlapping names. Only the player's own billboard does this, because Arrange handles all names.
        if (worldCamera != null && Character is { IsMyPC: true })
            NameplateOverlap.Arrange(worldCamera);
    }

    public override void ScaleUpdate()
    {
        if (worldCamera != null)
            ScaleUpdateInner(worldCamera.Transform);
    }

    public override void Refresh()
    {
        if (IsLock)
            return;
        RefreshName(refreshPosition: true);
        CheckShowDitance();
    }

    public override void PushPool()
    {
        base.PushPool();
        _isQuestIndicatorDisable = false;
        namecardShowOption = eNameCardShowOption.None;
    }

    /// <summary>Deletes the billboard, after returning its parts to their pools.</summary>
    public override void Delete()
    {
        ReleaseCharacter();
        base.Delete();
    }

    protected override void OnInit()
    {
        base.OnInit();
        if (GameConfig.Account?.clientSave is { } options)
        {
            WorldDamageCard.showDamageText = options.showDamageText;
            WorldDamageCard.myDamageOnly = options.showMyDamage;
            // Always hides damage that only other party members deal or take.
            WorldDamageCard.showPartyDamage = false;
            showGuild = options.showGuild;
            showCharacterName = options.showCharacterName;
            showMonsterName = options.showMonsterName;
            showMyName = options.showMyName;
            // Follows the player's option, unless developers show all HP bars with lifebarProfile.
            showLifebar = options.showLifeBar || lifebarProfile;
        }
    }

    void ReleaseCharacter()
    {
        enable = false;
        pickingOrTarget = false;
        CloseParts();
        billboardActive = eBillBoard.none;
        _nextDistanceCheck = Never;
        if (Character is { } zcc)
        {
            zcc.UpdateStatEvent -= UpdateHP;
            zcc.AliveEvent -= HandleAliveEvent;
        }
        _zccRef.Reset();
        // Releases the billboard as a target, because another character may get it next.
        if (currBattleTarget == this)
            currBattleTarget = null;
        if (currPicking == this)
            currPicking = null;
    }

    static bool UpdateConditionAlways() => true;

    /// <summary>Whether the billboard is a target, or near and not empty.</summary>
    bool UpdateConditionMonsterNPCFieldObj() => pickingOrTarget || (billboardActive != eBillBoard.none && distShow);

    void ScaleUpdateInner(Transform camera)
    {
        var scale = ScaleAtDepth(Vector3.Dot(Transform.Position - camera.Position, camera.Forward));
        if (_useNamecardBone && Character is { } zcc && zcc.Model != null)
        {
            // Undoes the model's scale, which the billboard inherits.
            scale *= zcc.Model.GetModelScaleR();
        }
        Transform.LocalScale = new Vector3(MathF.Max(scale, 1e-5f));
    }

    /// <summary>Records whether a part shows, so that updates can skip empty billboards.</summary>
    void RecordPart(eBillBoard part, bool isShown) => billboardActive = isShown ? billboardActive | part : billboardActive & ~part;

    T PopPart<T>(float y) where T : WorldBillBoardCard
    {
        var part = ResourceManager.PopType<T>();
        part.AttachTo(Transform, y);
        part.SetCanvasEventCamera(worldCamera);
        return part;
    }

    static void PushPart<T>(ref T? part) where T : WorldBillBoardCard
    {
        if (part != null)
            ResourceManager.PushType(part);
        part = null;
    }
}
