namespace VYRShareLib;

[TableRecord]
public partial class ModelPetData : ModelDataBase
{
    [Index(10)] public virtual bool flying { get; set; }
    [Index(11)] public virtual int uiHeight { get; set; } // height above the ground in windows
    [Index(12)] public virtual float followDist { get; set; } // from its owner, in metres
    [Index(13)] public virtual float petHeight { get; set; }
    [Index(14)] public virtual float uiScale { get; set; } // in windows; 0 as in the world
}
