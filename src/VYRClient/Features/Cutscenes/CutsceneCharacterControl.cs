using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An actor of a cutscene that carries a character's model along.</summary>
public class CutsceneCharacterControl : Component, IAnimate
{
    Vector3 _homePosition;
    Quaternion _homeRotation;

    public ModelController? modelCtrl { get; private set; }
    public eCharacterClassType charClassType { get; private set; }

    /// <summary>The model that was carried until now goes back to where it stood.</summary>
    public void SetModelCtrl(ModelController? model, eCharacterClassType classType)
    {
        if (modelCtrl != null)
        {
            modelCtrl.Transform.LocalPosition = _homePosition;
            modelCtrl.Transform.LocalRotation = _homeRotation;
        }
        modelCtrl = model;
        charClassType = classType;
        if (model == null)
            return;
        _homePosition = model.Transform.LocalPosition;
        _homeRotation = model.Transform.LocalRotation;
    }

    public void Animate(float seconds)
    {
        if (modelCtrl == null)
            return;
        modelCtrl.Transform.Position = Transform.Position;
        modelCtrl.Transform.Rotation = Transform.Rotation;
    }
}
