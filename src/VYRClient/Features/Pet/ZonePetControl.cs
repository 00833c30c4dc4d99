using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes a summoned pet follow its owner, or lead the player along a shown path.</summary>
public class ZonePetControl : Component, IEachFrame
{
    const float maxSpeedPer = 1.2f, accel = 8;

    // Metres beyond _petDistanceFromOwner at which the pet changes its speed or, above Lost, is teleported.
    const float Arrived = 0.1f, Near = 2, Far = 3, Lost = 30;

    /// <summary>Difference in height between pet and owner, in metres, that is normal on uneven ground.</summary>
    const float Step = 0.25f;

    readonly ZCCRef _ownerRef = new();
    /// <summary>Distance that the pet keeps from its target, in metres.</summary>
    float _petDistanceFromOwner = 3;
    float speed;
    /// <summary>Timer in seconds for path effects and idle animations.</summary>
    float playEffectTime;
    uint asyncPetKey;
    bool updatePosition, isOutOfPool;

    public PetModelController? Model { get; set; }

    /// <param name="priority">not used, like <paramref name="distanceSqr"/></param>
    public static void CreatePet(ZoneCharacterControl owner, int petId, byte priority, float distanceSqr)
    {
        var follower = ZoneManager.Instance.PopZPC();
        follower.SetActive(true);
        follower.GetComponent<ZonePetControl>()!.LoadPet(owner, petId);
    }

    public void SetOwner(ZoneCharacterControl owner) => _ownerRef.Set(owner);

    /// <summary>Attaches the pet's loaded model; without an owner, removes the pet. The caller has already set <see cref="Model"/>.</summary>
    public void OnPetCreate(SceneObject modelObject)
    {
        var owner = _ownerRef.Get();
        if (owner == null)
        {
            RemovePet();
            return;
        }
        if (Model != null && Model.GetModelPetData() is { } row)
            // The square is intended: 1.5 in the table is a distance of 2.25 metres.
            _petDistanceFromOwner = row.followDist * row.followDist;
        modelObject.Transform.SetParent(Transform, keepWorld: false);
        modelObject.Transform.LocalRotation = Quaternion.Identity;
        Transform.SetParent(ResourceManager.PetObjects);
        Transform.Position = owner.Transform.Position + new Vector3(1, 0, 0.5f);
        updatePosition = true;
        PlayAniTrigger(eAniTrigger.Spawn);
    }

    /// <summary>Returns the model and this object to their pools. A second call does nothing.</summary>
    public void RemovePet()
    {
        if (!isOutOfPool)
            return;
        asyncPetKey = 0;
        updatePosition = false;
        isOutOfPool = false;
        if (_ownerRef.Get() is { } owner)
        {
            owner.AliveEvent -= OnOwnerAliveEvent;
            // Detaches the pet from its owner, because the pool may soon give this object to another character.
            owner.Zpc = null;
        }
        if (Model != null)
            Model.Remove();
        Model = null;
        _ownerRef.Reset();
        ResourceManager.PushGameobject(Object);
    }

    public void PlayAniTrigger(eAniTrigger trigger)
    {
        if (Model != null)
            Model.PlayAnimation(trigger);
    }

    public void PlayAniMoveSpeed(float value)
    {
        if (Model != null)
            Model.PlayAniSetMoveSpeed(value);
    }

    public void PlayAniSpeed(float value)
    {
        if (Model != null)
            Model.PlayAniMultiMoveSpeed(value);
    }

    void IEachFrame.EachFrame()
    {
        playEffectTime += Clock.Delta;
        var owner = _ownerRef.Get();
        if (owner == null || !updatePosition)
            return;
        var showsPath = owner.IsMyPC && PathFindingManager.IsInstall && PathFindingManager.Instance.IsRunning;
        var path = showsPath ? PathFindingManager.Instance : null;
        var target = path != null ? path.frontPos : owner.Transform.Position;
        var excess = Vector3.Distance(target, Transform.Position) - _petDistanceFromOwner;
        if (excess <= Arrived)
        {
            StandOnGround(owner.Transform.Position.Y);
            Idle();
            return;
        }
        Approach(target, excess, owner.GetCharacterAi().GetMoveSpeed());
        if (path != null && playEffectTime > 1)
        {
            playEffectTime = 0;
            path.PlayEffect(Transform.Position);
        }
        // 1 selects the animation for running or flying.
        PlayAniMoveSpeed(1);
        PlayAniSpeed(speed / 10 + 1);
    }

    /// <summary>Moves the pet towards its target, or teleports it if too far away.</summary>
    /// <param name="excess">metres beyond the distance that the pet keeps, always above 0</param>
    void Approach(Vector3 target, float excess, float ownerSpeed)
    {
        var dt = Clock.SmoothDelta;
        var dir = Vector3.Normalize(target - Transform.Position);
        speed = excess switch
        {
            > Lost => speed,
            > Far => Math.Min(speed + dt * accel, ownerSpeed * maxSpeedPer),
            >= Near => Math.Min(speed + dt * accel, ownerSpeed),
            _ => Math.Max(1, speed - dt * accel),
        };
        var start = excess > Lost ? target - dir * _petDistanceFromOwner : Transform.Position;
        // Moves the pet towards its target. A teleported pet ends slightly too close, which does not matter.
        var next = start + dir * Math.Min(excess, dt * speed);
        if (Model == null || !Model.IsFlying())
            AttachToGround(ref next);
        var facing = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(dir.GetAngle()));
        if (Transform.Rotation != facing)
            Transform.Rotation = facing;
        if (Transform.Position != next)
            Transform.Position = next;
    }

    /// <summary>Places a standing pet on the ground, which may be loaded after the pet.</summary>
    void StandOnGround(float ownerHeight)
    {
        var position = Transform.Position;
        // Skips flying pets, and pets at about their owner's height, which should already stand on the ground.
        if (MathF.Abs(position.Y - ownerHeight) < Step || (Model != null && Model.IsFlying()))
            return;
        AttachToGround(ref position);
        if (Transform.Position != position)
            Transform.Position = position;
    }

    void Idle()
    {
        PlayAniMoveSpeed(0);
        PlayAniSpeed(1);
        speed = 0;
        // Once a second, plays the idle animation with a chance of one in three.
        if (playEffectTime < 1)
            return;
        playEffectTime = 0;
        if (SharedRandom.Range(0, 3) == 0)
            PlayAniTrigger(eAniTrigger.Idle);
    }

    void AttachToGround(ref Vector3 position)
    {
        if (!ZoneManager.Instance.CalcNavHeight(ref position))
            position.Y = Transform.Position.Y;
    }

    void LoadPet(ZoneCharacterControl owner, int petId)
    {
        isOutOfPool = true;
        speed = 0;
        asyncPetKey = 0;
        SetOwner(owner);
        owner.AliveEvent += OnOwnerAliveEvent;
        owner.Zpc = this;
        if (PetModelController.GetModelPetData(petId) is { } row)
            // CbLoadPet may run within this call, after asyncPetKey is set.
            ResourceManager.TryGetGameObject(row.ModelingFileName, out asyncPetKey, (key, model) => CbLoadPet(key, model, petId));
    }

    void CbLoadPet(uint key, SceneObject? model, int petId)
    {
        if (model == null)
            return;
        if (!Exists(this) || key != asyncPetKey)
        {
            ResourceManager.PushGameobject(model);
            return;
        }
        asyncPetKey = 0;
        model.SetActive(true);
        model.Transform.SetParent(Transform, keepWorld: false);
        model.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, model.Transform.LocalScale);
        if (model.Layer != VYRExtensions.idxLayerCharacterMesh)
            model.SetLayerDeep(VYRExtensions.idxLayerCharacterMesh);
        PetModelController.OnPetCreate(this, model, petId, onEnter: null);
    }

    void OnOwnerAliveEvent(eAliveEvent aliveEvent)
    {
        if (aliveEvent == eAliveEvent.DisappearPrepare)
            RemovePet();
    }
}
