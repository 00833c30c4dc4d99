using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes a character walk to a position. <see cref="ePositionType.Local"/> works only for the player's own character.</summary>
public class MoveToPosition : iMoveTo
{
    public enum ePositionType { Local, Global }

    public ePositionType positionType;
    public Parameter<Vector3> position = Vector3.Zero;

    public override SyncTask ToSyncNode(int id) => SyncNode(id, eSyncTaskType.MoveTo, position.Name);

    protected override Vector3 Destination(Transform walker) => positionType == ePositionType.Local ? walker.TransformPoint(position.Value) : position.Value;
}
