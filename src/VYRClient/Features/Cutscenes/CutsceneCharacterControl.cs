using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes the model of a character follow an actor of a cutscene.</summary>
public class CutsceneCharacterControl : Component, IAnimate
{
    Vector3 _homePosition;
    Quaternion _homeRotation;

    public ModelController? modelCtrl { get; private set; }
    public eCharacterClassType charClassType { get; private set; }

    /// <summary>Sets the model. The previous one returns to its original position.</summary>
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

    /// <summary>Runs in each frame, and moves the model to the actor.</summary>
    /// <param name="seconds">not used</param>
    public void Animate(float seconds)
    {
        if (modelCtrl == null)
            return;
        modelCtrl.Transform.Position = Transform.Position;
        modelCtrl.Transform.Rotation = Transform.Rotation;
    }
}
