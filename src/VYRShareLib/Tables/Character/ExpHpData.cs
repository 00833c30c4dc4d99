namespace VYRShareLib;

/// <summary>Experience that a level requires, and the points that it gives.</summary>
[TableRecord, WireRecord(645)]
public class ExpHpData : DPacket
{
    [Wire(1)] public short level;
    [Wire(2)] public long exp; // for this level alone
    [Wire(3)] public long accumulatedExp; // total at which the level begins
    [Wire(4)] public int skillPoint;
    [Wire(5)] public int growPoint;

    public override BData Build(BData bd)
    {
        bd.WriteData(BinaryBuilder.Instance.DataBuild(this));
        return bd;
    }

    [Index(1)] public virtual short _level { get => level; set => level = value; }
    [Index(2)] public virtual long _exp { get => exp; set => exp = value; }
    [Index(3)] public virtual long _accumulatedExp { get => accumulatedExp; set => accumulatedExp = value; }
    [Index(4)] public virtual int _skillPoint { get => skillPoint; set => skillPoint = value; }
    [Index(5)] public virtual int _growPoint { get => growPoint; set => growPoint = value; }
}
