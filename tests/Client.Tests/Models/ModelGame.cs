/*
 * Signs in a hero in the constructor, so tables and pool are ready before a test body runs, and
 * offers the helpers that turn a table row into a live model. The character and mount versions of
 * Take both build on the generic one.
 */
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Takes models from the pool as an actor does, with the real tables and templates.</summary>
public abstract class ModelGame : LobbyGame
{
    protected const int Warrior = 1, Archer = 3, Wolf = 101, Horse = 401;

    protected ModelGame()
    {
        Give("Modeller", 1);
        EnterLobby();
    }

    protected static DataManager Tables => DataManager.Instance;

    protected static SkillSequence Skill(int id) => LoaderSkillGroup.GetSkillData(id, 1)!;

    /// <summary>
    /// Keeps the order of a spawn: detach from the pool's parent, activate, OnPop, and only then
    /// the model id.
    /// </summary>
    protected static T Take<T>(ModelDataBase row) where T : ModelBase
    {
        var made = ResourceManager.GetGameObject(row.ModelingFileName!)!;
        made.Transform.AttachTo(null);
        made.SetActive(true);
        var model = made.GetComponent<T>()!;
        model.OnPop();
        model.SetModelId(row.modelId);
        return model;
    }

    /// <summary>
    /// Resets the animator's parameters first, then sets the row's walk and run speeds.
    /// </summary>
    protected static ModelController Take(int modelId)
    {
        var row = Tables.GetModelData(modelId)!;
        var model = Take<ModelController>(row);
        model.ResetAnimatorParameter();
        model.SetAniMoveSpeed(row.walkSpeed, row.runSpeed);
        return model;
    }

    protected static HorseModelController TakeMount(int id)
    {
        var row = Tables.loaderHorseModel.GetHorseModelData(id)!;
        var mount = Take<HorseModelController>(row);
        mount.horseType = row.PCAniType!;
        mount.horseModelData = row;
        return mount;
    }

    /// <summary>
    /// Throws if no clip is playing, so let a frame pass first.
    /// </summary>
    protected static string Clip(ModelBase model) => model.comAnimator!.CurrentClip!.Name;
}
