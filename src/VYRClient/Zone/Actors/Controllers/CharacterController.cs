using VYRShareLib;

namespace VYRClient;

/// <summary>
/// An actor's chain has a root, on it the controller of the character's type, and on a player's that of a mount. Each may own a model;
/// one that has none yet answers with its parent's.
/// </summary>
public abstract class CharacterController : iCharacterControl
{
    public Action? onInstall, onProcess, onUninstall;

    protected ZoneCharacterControl _zcc = null!;
    protected AnimationInfo _animationInfo;
    protected CharacterController? _parentContoller, _childContoller;
    protected ModelBase? _modelBase;
    protected ModelDataBase? _modelDataBase;

    /// <summary>The model that it shows or is loading.</summary>
    protected int _modelId;

    public eStateType State { get; private set; }
    public AnimationInfo AnimationInfo => _animationInfo;
    public int ModelId => _modelId;

    public abstract eCharType GetControlType();

    public void SetZCC(ZoneCharacterControl zcc) => _zcc = zcc;

    /// <summary>The step's state is entered in the next frame.</summary>
    public void BeginSkill(SkillUnit unit) => _animationInfo = new AnimationInfo { _skillUnitId = unit.id };

    /// <returns>the newest of the chain: this one, or the parent when it refuses</returns>
    public virtual CharacterController AddController(CharacterController parents)
    {
        _parentContoller = parents;
        _childContoller = parents._childContoller;
        _zcc = parents._zcc;
        _childContoller?._parentContoller = this;
        parents._childContoller = this;
        return this;
    }

    /// <returns>the parent, or the root itself, which stays</returns>
    public virtual CharacterController RemoveController()
    {
        if (_parentContoller is not { } parent)
            return this;
        parent._childContoller = _childContoller;
        _childContoller?._parentContoller = parent;
        Push();
        return parent;
    }

    /// <summary>It is taken for a chain.</summary>
    public virtual void Pop() => State = eStateType.Install;

    /// <summary>It has left its chain.</summary>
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

    /// <summary>This one or one below it is of that type.</summary>
    public bool IsControlType(eCharType charType) => GetControlType() == charType || _parentContoller?.IsControlType(charType) == true;

    /// <summary>This one or the first below it that is of that class.</summary>
    public T? GetControlType<T>() where T : CharacterController => this as T ?? _parentContoller?.GetControlType<T>();

    public CharacterController GetLastController() => _childContoller?.GetLastController() ?? this;

    void Enter(eStateType state, Action? callback)
    {
        State = state;
        callback?.Invoke();
    }
}
