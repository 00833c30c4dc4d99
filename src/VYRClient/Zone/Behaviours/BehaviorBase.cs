using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of character behaviours. Instances are pooled, and reused for other characters.</summary>
public abstract class BehaviorBase<T> : iBehavior where T : BehaviorBase<T>, new()
{
    /// <summary>The component that uses this behaviour. Null while the behaviour is in the pool.</summary>
    protected ZoneCharacterBehavior _zoneCharBehavior = null!;

    public ZoneCharacterControl zoneCharControl { get; private set; } = null!;

    public abstract BehaviorID behaviorID { get; }

    protected bool _isEnable { get; private set; }

    /// <summary>The character's object, on which effects play.</summary>
    public SceneObject Object => _zoneCharBehavior.Object;

    protected CharacterAi Rules => zoneCharControl.GetCharacterAi();

    public static T PopFromPool()
    {
        ZoneCharacterBehavior.makedPoolBehaviorTypes.Add(typeof(T));
        return ResourceManager.PopType<T>();
    }

    public void PushToPool()
    {
        SetEnable(false);
        _zoneCharBehavior = null!;
        zoneCharControl = null!;
        OnPushToPool();
        if (ResourceManager.IsInstall)
            ResourceManager.PushType((T)this);
    }

    public virtual void Init(ZoneCharacterBehavior zcb)
    {
        _zoneCharBehavior = zcb;
        zoneCharControl = zcb.zoneCharControl;
        _isEnable = false;
    }

    public void SetEnable(bool isEnable)
    {
        _isEnable = isEnable;
        OnEnable(isEnable);
    }

    public virtual void OnZoneCharacterBehaviorEnable(bool enable) => SetEnable(enable);
    public virtual void OnFailTrySelect() { }
    public virtual bool CanSelect() => true;
    public virtual bool CanInteraction() => true;
    public virtual void OnCreateModel() { }
    public virtual void OnChangeModel() { }
    public virtual void OnDeleteModel() { }
    public virtual void OnCreateUIBillBoard() { }
    public virtual void OnSelect() { }
    public virtual void OnState(eObjectActionType type) { }
    public virtual void OnState(int stateID) { }
    public virtual void OnObjectActionRefused() { }

    protected virtual void OnEnable(bool isEnable) { }
    protected virtual void OnPushToPool() { }

    protected void RequestAction(eObjectActionType type) => ZonePacketHandler.SendObjectAction(Rules.zId, type, eObjectType.Object);

    /// <summary>Stops the coroutine, if there is one, and sets <paramref name="coroutine"/> to null.</summary>
    protected static void Stop(ref Coroutine? coroutine)
    {
        coroutine?.Stop();
        coroutine = null;
    }
}
