using System.Numerics;
using Engine;
using VYRDataLib;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes a character walk to a position that is stored in the zone's blackboard.</summary>
public class MoveToVYRAreaPoint : iMoveTo
{
    public Parameter<SyncPoint> checkPoint = new();

    public override SyncTask ToSyncNode(int id) => SyncNode(id, eSyncTaskType.MoveTo, checkPoint.Name);

    protected override Vector3 Destination(Transform walker) => checkPoint.Value.center;
}
