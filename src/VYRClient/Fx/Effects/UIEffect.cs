/*
 * Adapts the prefab effect to a widget. SetData loads the prefab and registers CbPlayParticle,
 * which hands the played object to the UIController for the UI layer. ProcessPrefab then attaches
 * the object to the widget, and OnDelete undoes both.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a 3D object at a widget. The object's template uses canvas units.</summary>
public class UIEffect : PrefabEffect
{
    readonly Action<SceneObject?> _onPlayed;
    EffectUIData? mUIData;
    UIController? mUIController;

    public UIEffect() => _onPlayed = CbPlayParticle;

    public override eEffectType eType => eEffectType.UI;

    [PublicAPI] public UIController? GetUIControler() => mUIController;

    public override void InitEffect()
    {
        base.InitEffect();
        mUIData = null;
        mUIController = null;
    }

    protected override void SetData()
    {
        TakeController(asyncLoad: false);
        if (IsDelete)
            return;
        mUIData = mEffectData as EffectUIData;
        mUIController = mPrefabController!.Object.GetOrAdd<UIController>();
        mUIController.SetEffect(mUIData?.renderSide ?? eUIRenderType.FRONT);
        // CbPlayParticle uses mUIController, so the action is set only after it exists.
        mPrefabController.SetPlayAction(_onPlayed);
    }

    void CbPlayParticle(SceneObject? particles)
    {
        if (particles == null)
            Stop();
        else
            mUIController!.SetUIRenderer(particles);
    }

    protected override void ProcessPrefab(ModelController? model)
    {
        base.ProcessPrefab(model);
        if (IsDelete || mTarget == null)
            return;
        var place = mPrefabController!.Transform;
        place.SetParent(mTrackingTransform, keepWorld: false);
        // Replaces the offset, rotation and scale that the base method has set.
        place.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        mUIController!.SetTargetUI(mTarget.GetComponent<Widget>());
    }

    protected override void OnStop() => Delete();

    protected override void OnDelete()
    {
        // Must run before the base method returns the controller to the pool; otherwise, its
        // renderers would stay on the UI layer.
        if (mUIController != null)
            mUIController.Init();
        base.OnDelete();
    }
}
