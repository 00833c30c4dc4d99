using VYRShareLib;

namespace VYRClient;

/// <summary>Interface of the controllers in an actor's chain.</summary>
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
