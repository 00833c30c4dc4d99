using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shakes a model or the player's view. All actions on one object share a controller.</summary>
public class ActionEffect : EffectObject
{
    static readonly Dictionary<int, ActionController> actionControllers = [];

    readonly List<uint> addActionKeys = [];
    readonly EffectTimerCallBack _process;
    EffectActionData? mData;
    ActionController? actionController;

    public ActionEffect() => _process = ProcessAction;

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
        if (mData!.addAction is [not 0, ..] added)
        {
            foreach (var id in added)
                addActionKeys.Add(EffectManager.PlayEffect(id, mTarget));
        }
        AfterStartDelay(_process);
    }

    protected override void OnStop()
    {
        InitTimer();
        foreach (var key in addActionKeys)
            EffectManager.StopEffect(key);
        addActionKeys.Clear();
        OnDelete();
        if (mData!.loop && !IsLeaving)
            RePlay();
        else
            Delete();
    }

    protected override void OnDelete()
    {
        if (actionController != null)
            actionController.RemoveData(mKey);
        actionController = null;
    }

    void ProcessAction()
    {
        var (moved, sizeRate) = FindMoved();
        if (moved == null)
        {
            Stop();
            return;
        }
        var isFirst = !actionControllers.TryGetValue(moved.InstanceId, out actionController) || actionController == null;
        if (isFirst)
            actionControllers[moved.InstanceId] = actionController = ResourceManager.PopType<ActionController>();
        actionController!.AddData(mKey, mData!, sizeRate, isFirst ? moved : null);
        SetTimer(mData!.lifeTime, StopCall);
    }

    /// <summary>Only what happens to the player's own character shakes the view.</summary>
    (SceneObject? Moved, float SizeRate) FindMoved()
    {
        if (mTarget == null)
            return default;
        var character = mTarget.GetComponent<ZoneCharacterControl>();
        var model = FindModel();
        if (mData!.actionTarget != eActionEffectTarget.Camera)
            return model != null ? (model.Object, model.GetModelSize()) : (character == null ? mTarget : null, 1);
        var isOwn = character != null ? character.IsMyPC : model != null && (model.IsOwn || !ZonePlayer.IsInstall || !ZoneManager.IsInstall);
        return (isOwn ? EffectManager.CameraObj : null, 1);
    }
}
