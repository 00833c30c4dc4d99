using VYRShareLib;

namespace ClientTests;

/// <summary>Reads the navmesh of each zone once for all tests. Reading it takes longer than all the rest of entering a zone.</summary>
public sealed class KnownGround : PathFindManager
{
    static readonly Dictionary<int, Quillmarks?> Read = [];

    /// <summary>The zone of the last call of <see cref="LoadAhead"/>, which reads nothing here.</summary>
    public int ZoneAhead { get; private set; }

    public override void LoadAhead(int zoneId) => ZoneAhead = zoneId;

    public override Quillmarks? CreateNewQuillMarks(int zoneId) => Read.GetValueOrDefault(zoneId) ?? (Read[zoneId] = base.CreateNewQuillMarks(zoneId));
}
