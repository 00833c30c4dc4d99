using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Turns a part of a model towards a target.</summary>
public class IKControl : Component, IEachFrame
{
    const string PivotName = "LookAtIK";

    public bool ikActive;
    public SceneObject? source, target;

    /// <summary>Degrees. Not used.</summary>
    public float horizonAngle = 30, horizonRecoverAngle = 45, verticalAngle = 15, verticalRecoverAngle = 20;

    public SceneObject? ikObj { get; private set; }

    /// <summary>Inserts <see cref="ikObj"/>, the object that turns towards the target, as the parent of <see cref="source"/>.</summary>
    protected override void OnEnabled()
    {
        if (source == null || target == null)
            return;
        ikActive = true;
        if (ikObj != null && source.Transform.Parent == ikObj.Transform)
            return;
        var parent = source.Transform.Parent;
        var known = parent != null ? parent.Find(PivotName) : null;
        ikObj = known != null ? known.Object : new SceneObject(PivotName, parent != null ? parent.Object : null);
        ikObj.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        // Makes ikObj the parent of source, because animations overwrite the rotation of source.
        source.Transform.SetParent(ikObj.Transform, keepWorld: false);
    }

    public void EachFrame()
    {
        if (!ikActive || ikObj == null || target == null)
            return;
        var offset = target.Transform.Position - ikObj.Transform.Position;
        var yaw = offset.GetAngle();
        // Puts the height into Z, because GetAngle measures the angle from the Z axis.
        var degreesFromUp = new Vector3(offset.Length2D(), 0, offset.Y).GetAngle();
        // Turns ikObj towards the target. The parent's X axis must point down, and its Y axis along the world's Z.
        ikObj.Transform.LocalRotation = Angles.ToRotation(new Vector3(-yaw, 0, 0)) * Angles.ToRotation(new Vector3(0, 0, 90 - degreesFromUp));
    }
}
