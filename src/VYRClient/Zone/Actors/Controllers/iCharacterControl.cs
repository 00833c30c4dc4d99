using VYRShareLib;

namespace VYRClient;

/// <summary>Interface of <see cref="CharacterController"/>, which loads and controls an actor's model.</summary>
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
