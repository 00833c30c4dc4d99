/*
 * Keeps the costs and chances of study in numbered columns, and lets callers select them by level
 * through the GetStudy methods. Some values are derived: Init gathers the three set effects into
 * an array, and SetData stores the level and class that its caller worked out from the pieces. The
 * two write different properties, so their order does not matter, but both have to run before the
 * derived values are used.
 */
namespace VYRShareLib;

/// <summary>An ancient tablet, whose pieces are studied one by one. A complete set gives status effects.</summary>
[TableRecord]
public partial class AncientTabletData
{
    [Index(0)] public virtual int ancientTabletGroupId { get; set; }
    [Index(1), TextKey] public virtual string? ancientTabletGroupName { get; set; }
    [Index(2), RefersTo("StatusEffect.id")] public virtual int setStatusEffectId1 { get; set; }
    [Index(3), TextKey] public virtual string? description1 { get; set; }
    [Index(4), RefersTo("StatusEffect.id")] public virtual int setStatusEffectId2 { get; set; }
    [Index(5), TextKey] public virtual string? description2 { get; set; }
    [Index(6), RefersTo("StatusEffect.id")] public virtual int setStatusEffectId3 { get; set; }
    [Index(7), TextKey] public virtual string? description3 { get; set; }
    [Index(8)] public virtual string? iconName1 { get; set; }
    [Index(9)] public virtual string? iconName2 { get; set; }
    [Index(10)] public virtual int studyTablet1 { get; set; }
    [Index(11)] public virtual int studyTablet2 { get; set; }
    [Index(12)] public virtual int studyTablet3 { get; set; }
    [Index(13)] public virtual int studyTablet4 { get; set; }
    [Index(14)] public virtual int studyTablet5 { get; set; }
    [Index(15)] public virtual int studyTablet6 { get; set; }
    [Index(16)] public virtual int studyGold1 { get; set; }
    [Index(17)] public virtual int studyGold2 { get; set; }
    [Index(18)] public virtual int studyGold3 { get; set; }
    [Index(19)] public virtual int studyGold4 { get; set; }
    [Index(20)] public virtual int studyGold5 { get; set; }
    [Index(21)] public virtual int studyGold6 { get; set; }
    [Index(22)] public virtual int studyProb1 { get; set; }
    [Index(23)] public virtual int studyProb2 { get; set; }
    [Index(24)] public virtual int studyProb3 { get; set; }
    [Index(25)] public virtual int studyProb4 { get; set; }
    [Index(26)] public virtual int studyProb5 { get; set; }
    [Index(27)] public virtual int studyProb6 { get; set; }
    [Index(28)] public virtual int minOpenLevel { get; set; } // lowest requiredLevel among its pieces
    [Index(29)] public virtual eCharacterClassType ApplyClass { get; set; } // class of the piece with the lowest requiredLevel
    [Index(30), RefersTo("StatusEffect.id")] public virtual int[]? setStatusEffectId { get; set; } // setStatusEffectId1 to 3, at the indices 1 to 3

    /// <summary>
    /// Index 0 is a filler, so that the number of a set effect is also its index:
    /// setStatusEffectId[2] equals setStatusEffectId2. The three columns need their values before
    /// this call, because the array copies them; a later change to a column shows only after
    /// another call.
    /// </summary>
    public void Init() => setStatusEffectId = [0, setStatusEffectId1, setStatusEffectId2, setStatusEffectId3];

    /// <summary>
    /// Stores both values unchecked. The parameters have the same names as the properties, so
    /// without "this." the assignments would only set the parameters to themselves.
    /// </summary>
    public void SetData(int minOpenLevel, eCharacterClassType ApplyClass)
    {
        this.minOpenLevel = minOpenLevel;
        this.ApplyClass = ApplyClass;
    }

    /// <summary>
    /// Levels count from 1: level 3 gives studyGold3. A level below 1 or above 6 gives 0, which
    /// callers cannot tell from a column that holds 0.
    /// </summary>
    [PublicAPI]
    public int GetStudyGold(int level) => level switch
    {
        1 => studyGold1,
        2 => studyGold2,
        3 => studyGold3,
        4 => studyGold4,
        5 => studyGold5,
        6 => studyGold6,
        _ => 0,
    };

    [PublicAPI]
    public int GetStudyTablet(int level) => level switch
    {
        1 => studyTablet1,
        2 => studyTablet2,
        3 => studyTablet3,
        4 => studyTablet4,
        5 => studyTablet5,
        6 => studyTablet6,
        _ => 0,
    };

    /// <summary>
    /// Uses the same levels as GetStudyGold and GetStudyTablet. A seventh level needs a new column
    /// and a new case in all three methods, or it falls through to 0.
    /// </summary>
    [PublicAPI]
    public int GetStudyProb(int level) => level switch
    {
        1 => studyProb1,
        2 => studyProb2,
        3 => studyProb3,
        4 => studyProb4,
        5 => studyProb5,
        6 => studyProb6,
        _ => 0,
    };
}
