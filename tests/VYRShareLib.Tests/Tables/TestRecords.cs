/*
 * Declares the records for tests of the table format. Weapon covers many member types, from enums
 * and structs to a dictionary of lists, and Sample fills one with awkward values. OldWeapon and
 * OldRack mirror the start of Weapon and Rack, so that data can pass between an older and a newer
 * layout. Effect, Fire and Ice form a union, whose concrete type follows from the element
 * property.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

/// <summary>
/// Has a byte as its base type, whereas Kind has an int. The gap before Rare makes its number
/// differ from its position.
/// </summary>
public enum Grade : byte { None, Rare = 2 }

public enum Kind { None, Sword, Bow = 7 }

/// <summary>The first members of <see cref="Weapon"/>, as an older program has them.</summary>
[TableRecord]
public class OldWeapon
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual string? name { get; set; }
}

[TableRecord]
public struct Span
{
    [Index(0)] public int from;
    [Index(1)] public float to;
}

/// <summary>A record with every kind of member. Index 4 is free.</summary>
[TableRecord]
public class Weapon
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual string? name { get; set; }
    [Index(2)] public virtual Grade grade { get; set; }
    [Index(3)] public virtual bool isSold { get; set; }
    [Index(5)] public virtual Kind kind { get; set; }
    [Index(6)] public virtual short level { get; set; }
    [Index(7)] public virtual long price { get; set; }
    [Index(8)] public virtual float weight { get; set; }
    [Index(9)] public virtual double rate { get; set; }
    [Index(10)] public virtual DateTime since { get; set; }
    [Index(11)] public virtual Vector3 grip { get; set; }
    [Index(12)] public virtual TableColor color { get; set; }
    [Index(13)] public virtual Span span { get; set; }
    [Index(14)] public virtual OldWeapon? origin { get; set; }
    [Index(15)] public virtual List<OldWeapon>? parts { get; set; }
    [Index(16)] public virtual int[]? prices { get; set; }
    /// <summary>
    /// The lists hold the abstract Effect, so a reader has to find the concrete type of an entry
    /// through the union.
    /// </summary>
    [Index(17)] public virtual Dictionary<Kind, List<Effect>>? effects { get; set; }
    [Index(18)] public virtual HashSet<int>? zones { get; set; }
    [Index(19)] public virtual string[]? remarks { get; set; }

    /// <summary>Stored only in the JSON source, not in table files.</summary>
    public int note;

    /// <summary>
    /// The values probe limits: price needs more than 32 bits, level is negative, and name has
    /// characters of several UTF-8 bytes. The first part has a null name and the second an empty
    /// one, remarks mixes both, and Kind.None maps to an empty list. The field note stays 0,
    /// because table files don't store it.
    /// </summary>
    public static Weapon Sample() => new()
    {
        id = 7, name = "창 Ω", grade = Grade.Rare, isSold = true, kind = Kind.Bow, level = -3, price = 1L << 40, weight = 1.5f, rate = 0.1,
        since = new DateTime(2019, 5, 1, 10, 0, 0, DateTimeKind.Utc), grip = new Vector3(1, 2, 3), color = new TableColor(0.5f, 0, 1, 1), span = new Span { from = 3, to = 4 },
        origin = new OldWeapon { id = 1, name = "old" },
        parts = [new OldWeapon { id = 2 }, new OldWeapon { id = 3, name = "" }],
        prices = [1, 2, 3],
        effects = new() { [Kind.Sword] = [new Fire { heat = 9 }, new Ice { depth = 2 }], [Kind.None] = [] },
        zones = [5, 6],
        remarks = ["a", null!, ""],
    };
}

[TableRecord]
public class OldRack
{
    [Index(0)] public virtual List<OldWeapon> weapons { get; set; }
}

[TableRecord]
public class Rack
{
    [Index(0)] public virtual List<Weapon> weapons { get; set; }
}

public enum Element { Fire = 1, Ice = 2, Wind = 3 }

/// <summary>
/// A new subclass has to be listed here to belong to the union; deriving from Effect isn't enough.
/// </summary>
[TableRecord, TableUnion(nameof(element), typeof(Fire), typeof(Ice))]
public abstract class Effect
{
    /// <summary>
    /// Has no Index and no setter: the subclass fixes the value, so it follows from the type.
    /// </summary>
    public abstract Element element { get; }
    [Index(0)] public virtual int strength { get; set; }
}

[TableRecord]
public class Fire : Effect
{
    public override Element element => Element.Fire;
    /// <summary>
    /// Ice also uses index 1, but for a short. Subclasses continue after strength at 0, so the
    /// meaning of index 1 depends on the concrete type.
    /// </summary>
    [Index(1)] public virtual int heat { get; set; }
}

[TableRecord]
public class Ice : Effect
{
    public override Element element => Element.Ice;
    [Index(1)] public virtual short depth { get; set; }
}

/// <summary>An effect that the union of <see cref="Effect"/> lacks.</summary>
[TableRecord]
public class Wind : Effect
{
    public override Element element => Element.Wind;
}
