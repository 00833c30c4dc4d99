using System.Numerics;

namespace VYRShareLib;

/// <summary>A rectangle on the ground; heights are ignored. All rectangles with the same id form one area.</summary>
[TableRecord, CsvRecord]
public class AreaData
{
    [Index(0)] public virtual short areaId { get; set; }
    [Index(1)] public virtual string? name { get; set; }
    [Index(2)] public virtual Vector3 leftBottom { get; set; }
    [Index(3)] public virtual Vector3 rightTop { get; set; }
    [Index(4)] public virtual int colorGroup { get; set; }
    [Index(5)] public virtual bool questArea { get; set; }

    public Vector3 leftTop => leftBottom with { Z = rightTop.Z };
    public Vector3 rightBottom => rightTop with { Z = leftBottom.Z };
}
