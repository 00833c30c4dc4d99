using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shakes an object or the player's camera. Several shakes of one object add up.</summary>
public class ActionEffect : EffectObject
{
    static readonly Dictionary<int, ActionController> actionControllers = [];

    readonly List<uint> addActionKeys = [];
    readonly EffectTimerCallBack _processAction;
    EffectActionData? mData;
    ActionController? actionController;

    public ActionEffect() => _processAction = ProcessAction;

    public override eEffectType eType => eEffectType.Action;

    internal static void DeleteActionController(ActionController controller, SceneObject target)
    {
        actionControllers.Remove(target.InstanceId);
        ResourceManager.PushType(controller);
    }

    protected override void SetData()
    {
        mData = mEffectData as EffectActionData;
        if (mData is null)
            Delete();
    }

    protected override void OnPlay()
    {
        // Skips a list that starts with 0, because rows without further actions have a single 0.
        if (mData!.addAction is [not 0, ..] added)
        {
            foreach (var id in added)
                addActionKeys.Add(EffectManager.PlayEffect(id, mTarget));
        }
        AfterStartDelay(_processAction);
    }

    protected override void OnStop()
    {
        ClearTimer();
        foreach (var key in addActionKeys)
            EffectManager.StopEffect(key);
        addActionKeys.Clear();
        EndShake();
        if (mData!.loop && !IsBeingDeleted)
            RePlay();
        else
            Delete();
    }

    protected override void OnDelete() => EndShake();

    void EndShake()
    {
        if (actionController != null)
            actionController.RemoveData(mKey);
        actionController = null;
    }

    void ProcessAction()
    {
        var (shaken, sizeRate) = FindShaken();
        if (shaken == null)
        {
            Stop();
            return;
        }
        actionController = actionControllers.GetValueOrDefault(shaken.InstanceId);
        if (actionController == null)
        {
            actionController = ResourceManager.PopType<ActionController>();
            actionControllers[shaken.InstanceId] = actionController;
        }
        actionController.AddData(mKey, mData!, sizeRate, shaken);
        SetTimer(mData!.lifeTime, StopCall);
    }

    /// <summary>Returns the object to shake, or null, and the size of its model.</summary>
    (SceneObject? Shaken, float SizeRate) FindShaken()
    {
        if (mTarget == null)
            return default;
        var character = mTarget.GetComponent<ZoneCharacterControl>();
        var model = FindModel();
        if (mData!.actionTarget == eActionEffectTarget.Camera)
            return (IsOwn(character, model) ? EffectManager.CameraObj : null, 1);
        if (model != null)
            return (model.Object, model.GetModelSize());
        // Shakes the target itself, but never a character without a model.
        return (character == null ? mTarget : null, 1);
    }

    static bool IsOwn(ZoneCharacterControl? character, ModelController? model)
    {
        if (character != null)
            return character.IsMyPC;
        // Outside zones, every model is treated as the player's own.
        var isInZone = ZonePlayer.IsInstall && ZoneManager.IsInstall;
        return model != null && (model.IsOwn || !isInZone);
    }
}
