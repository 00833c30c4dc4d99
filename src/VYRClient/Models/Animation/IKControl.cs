using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Turns a part of a model towards a target. It rotates an extra parent object of that part, which no animation changes.</summary>
public class IKControl : Component, IEachFrame
{
    const string PivotName = "LookAtIK";

    public bool ikActive;
    public SceneObject? source, target;

    /// <summary>Degrees. Not used.</summary>
    public float horizonAngle = 30, horizonRecoverAngle = 45, verticalAngle = 15, verticalRecoverAngle = 20;

    public SceneObject? ikObj { get; private set; }

    /// <summary>Puts a pivot between the source and its parent, or reuses the pivot of an earlier control.</summary>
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
        source.Transform.SetParent(ikObj.Transform, keepWorld: false);
    }

    public void EachFrame()
    {
        if (!ikActive || ikObj == null || target == null)
            return;
        var offset = target.Transform.Position - ikObj.Transform.Position;
        var yaw = offset.GetAngle();
        // GetAngle returns degrees from the Z axis towards the X axis. With the height in Z, that is the angle from straight up.
        var degreesFromUp = new Vector3(offset.Length2D(), 0, offset.Y).GetAngle();
        // The angles are in world space, but rotate within the parent. This only fits a parent whose X axis points down and whose Y axis is the world's Z.
        ikObj.Transform.LocalRotation = Angles.ToRotation(new Vector3(-yaw, 0, 0)) * Angles.ToRotation(new Vector3(0, 0, 90 - degreesFromUp));
    }
}
