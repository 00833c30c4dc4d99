namespace VYRShareLib;

/// <summary>Weights of the resulting grades when pets of one grade are mixed.</summary>
[TableRecord]
public class PetMixData
{
    [Index(0)] public virtual int petRank { get; set; } // an eItemGrade
    [Index(1)] public virtual int rank1 { get; set; } // the weights of the grades
    [Index(2)] public virtual int rank2 { get; set; }
    [Index(3)] public virtual int rank3 { get; set; }
    [Index(4)] public virtual int rank4 { get; set; }
    [Index(5)] public virtual int rank5 { get; set; }
    [Index(6)] public virtual int rank6 { get; set; }

    // Upper bounds for drawing a grade: each one is the sum of the weights up to its grade.
    public virtual int totalProbability => rank6Probability;
    public virtual int rank1Probability => rank1;
    public virtual int rank2Probability => rank1Probability + rank2;
    public virtual int rank3Probability => rank2Probability + rank3;
    public virtual int rank4Probability => rank3Probability + rank4;
    public virtual int rank5Probability => rank4Probability + rank5;
    public virtual int rank6Probability => rank5Probability + rank6;
}
