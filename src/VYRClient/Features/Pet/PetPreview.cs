using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a pet's model in a window.</summary>
public class PetPreview : Component
{
    const float Scale = 540;

    /// <summary>Selects the level of detail by the model's size on the screen.</summary>
    const int AutomaticDetail = -1;

    /// <summary>Rotation of the model: facing the player, seen a little from the side and from above.</summary>
    static readonly Quaternion Facing = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.16f) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, 3.7f);

    public UISpinWithMouse? spin;

    /// <summary>Number of the last request. Models of earlier requests return to the pool when they are loaded.</summary>
    int requests;
    int uiHeight;
    Coroutine? coSetModelPosition;

    public SceneObject? petModel { get; private set; }

    /// <summary>Id of the last requested pet; 0 after <see cref="Clear"/>.</summary>
    public int model_petId { get; private set; }

    public void CreatePetModel(int petId)
    {
        if (petId == model_petId)
            return;
        if (PetModelController.GetModelPetData(petId) is not { } row)
        {
            Clear();
            return;
        }
        requests++;
        var request = requests;
        model_petId = petId;
        PetModelController.CreateModelPet_UIModel(owner: null, Transform, petId, (int)ResourceManager.INST_PRIORITY.MyPlayer, distance: 0, model =>
        {
            if (request == requests)
                OnPetCreated(model, row);
            else
                ReturnToPool(model);
        });
    }

    public void Clear()
    {
        requests++;
        model_petId = 0;
        Replace(model: null);
    }

    public void PlayIdle()
    {
        if (petModel == null || petModel.GetComponent<PetModelController>() is not { } controller)
            return;
        // Starts the looping animation Wait, then plays the short movement Idle once.
        controller.PlayAnimation(eAniTrigger.Wait);
        controller.PlayAnimation(eAniTrigger.Idle);
    }

    void OnPetCreated(SceneObject? model, ModelPetData row)
    {
        Replace(model);
        if (model == null)
            return;
        uiHeight = row.uiHeight;
        PlayIdle();
        SetLayerAndDetail(model, VYRExtensions.idxLayerUI, detail: 0);
        Transform.LocalRotation = Facing;
        var scale = Scale * (row.uiScale > 0 ? row.uiScale : 1);
        model.Transform.SetLocal(new Vector3(0, uiHeight, 0), Quaternion.Identity, new Vector3(scale));
        // Sets the position again after the animator's first frame, which may move the model.
        if (IsActiveAndEnabled)
            coSetModelPosition = StartCoroutine(CoSetModelPosition(model));
    }

    /// <summary>Sets the position again, as the animator's first frame may move the model.</summary>
    IEnumerator CoSetModelPosition(SceneObject model)
    {
        yield return Waiters.EndOfFrame;
        model.Transform.LocalPosition = new Vector3(0, uiHeight, 0);
    }

    void Replace(SceneObject? model)
    {
        HudUtil.Stop(ref coSetModelPosition);
        ReturnToPool(petModel);
        petModel = model;
        if (spin != null)
            spin.target = model == null ? null : model.Transform;
    }

    static void ReturnToPool(SceneObject? model)
    {
        if (model == null)
            return;
        // Resets the model, because the zone's pets share the pool.
        SetLayerAndDetail(model, VYRExtensions.idxLayerCharacterMesh, detail: AutomaticDetail);
        model.Transform.SetParent(null, keepWorld: false);
        model.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        ResourceManager.PushGameobject(model);
    }

    /// <param name="detail">level of detail; <see cref="AutomaticDetail"/> to select it by the size on the screen</param>
    static void SetLayerAndDetail(SceneObject model, int layer, int detail)
    {
        model.SetLayerDeep(layer);
        UIModelViewer.ForceDetail(model, detail);
    }
}
