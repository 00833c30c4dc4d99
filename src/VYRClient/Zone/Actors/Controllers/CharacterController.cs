using VYRShareLib;

namespace VYRClient;

/// <summary>One of an actor's controllers: the root, the character's own, or its mount's.</summary>
public abstract class CharacterController : iCharacterControl
{
    public Action? onInstall, onProcess, onUninstall;

    protected ZoneCharacterControl _zcc = null!;
    protected AnimationInfo _animationInfo;
    protected CharacterController? _parentContoller, _childContoller;
    protected ModelBase? _modelBase;
    protected ModelDataBase? _modelDataBase;

    /// <summary>Id of the model that is shown or loading.</summary>
    protected int _modelId;

    public eStateType State { get; private set; }
    public AnimationInfo AnimationInfo => _animationInfo;
    public int ModelId => _modelId;

    public abstract eCharType GetControlType();

    public void SetZCC(ZoneCharacterControl zcc) => _zcc = zcc;

    /// <summary>Stores the skill unit's id before its animation starts.</summary>
    public void BeginSkill(SkillUnit unit) => _animationInfo = new AnimationInfo { _skillUnitId = unit.id };

    /// <summary>Inserts this controller into the actor's chain of controllers.</summary>
    /// <param name="parents">the controller that this one follows</param>
    /// <returns>this controller, or <paramref name="parents"/> if an override refuses to insert this controller after it</returns>
    public virtual CharacterController AddController(CharacterController parents)
    {
        _parentContoller = parents;
        _childContoller = parents._childContoller;
        _zcc = parents._zcc;
        _childContoller?._parentContoller = this;
        parents._childContoller = this;
        return this;
    }

    /// <summary>Removes this controller and its model from the actor. Does nothing for the actor's first controller.</summary>
    /// <returns>the controller before this one; the first controller returns itself</returns>
    public virtual CharacterController RemoveController()
    {
        if (_parentContoller is not { } parent)
            return this;
        parent._childContoller = _childContoller;
        _childContoller?._parentContoller = parent;
        Push();
        return parent;
    }

    /// <summary>Marks the controller as in use, before it is added to its actor.</summary>
    public virtual void Pop() => State = eStateType.Install;

    /// <summary>Uninstalls the controller, which deletes its model, and then resets it.</summary>
    public virtual void Push()
    {
        OnUninstall();
        State = eStateType.None;
        _zcc = null!;
        _parentContoller = null;
        _childContoller = null;
        onInstall = null;
        onProcess = null;
        onUninstall = null;
        _modelBase = null;
        _modelDataBase = null;
        _modelId = 0;
    }

    public virtual void OnInstall() => Enter(eStateType.Install, onInstall);
    public virtual void OnProcess() => Enter(eStateType.Process, onProcess);
    public virtual void OnUninstall() => Enter(eStateType.Uninstall, onUninstall);

    public virtual void SetModel(int modelId) { }

    public virtual ModelData? GetModelData() => State == eStateType.Process ? _modelDataBase as ModelData : _parentContoller?.GetModelData();
    public virtual ModelBase? GetModel() => State == eStateType.Process ? _modelBase : _parentContoller?.GetModel();
    public virtual T? GetModel<T>() where T : ModelBase => GetModel() as T;

    /// <summary>Whether this controller or one of its parents has the given type.</summary>
    public bool IsControlType(eCharType charType) => GetControlType() == charType || _parentContoller?.IsControlType(charType) == true;

    /// <summary>Returns the first controller of the given class, from this one to the root.</summary>
    public T? GetControlType<T>() where T : CharacterController => this as T ?? _parentContoller?.GetControlType<T>();

    [PublicAPI] public CharacterController GetLastController() => _childContoller?.GetLastController() ?? this;

    void Enter(eStateType state, Action? callback)
    {
        State = state;
        callback?.Invoke();
    }
}
