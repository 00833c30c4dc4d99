using VYRShareLib;

namespace VYRClient;

/// <summary>A link in an actor's chain of controllers.</summary>
public interface iCharacterControl
{
    eCharType GetControlType();
    void Push();
    void Pop();
    void SetModel(int modelId);
    ModelBase? GetModel();
    T? GetModel<T>() where T : ModelBase;
    ModelData? GetModelData();
    CharacterController AddController(CharacterController parents);
    CharacterController RemoveController();
}
