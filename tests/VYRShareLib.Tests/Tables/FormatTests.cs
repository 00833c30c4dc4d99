/*
 * Pins down the binary format of the tables, byte by byte, and how records behave when they are
 * read, changed and written again. BinarySerializer.ToBytes writes a value, and Read or Both
 * decodes it with the TableFormatter of its type, handing in a DirtyFlag. A record that was read
 * stays tied to its bytes: unchanged it is written back as it was, numbers are changed in place,
 * and other changes cause a new encoding. Further tests cover records of older and newer classes,
 * unions, and damaged input. The formatters must be registered before use, which the constructor
 * does.
 */
using System.Numerics;
using VYRShareLib;

namespace VYRShareLibTests.Tables;

public class FormatTests
{
    public FormatTests() => TableFormatterRegistry.Register();

    /// <summary>
    /// Numbers are little-endian, and a length or count takes four bytes, with -1 for null and 0
    /// for empty. A string's length counts UTF-8 bytes, so one Korean syllable has length 3. A time
    /// is eight bytes of seconds since 1970 and four of nanoseconds: 1.5 s is 1 and 500,000,000.
    /// Plain structs have no header, and a nullable one has a leading byte, 0 or 1. In the first
    /// record below, offsets start at byte 8, and two of them put the members at 16.
    /// </summary>
    public static readonly TheoryData<string, Action<string>> Values = new()
    {
        { "01", Both(true) },
        { "FE FF", Both((short)-2) },
        { "07 00 00 00", Both(Kind.Bow) },
        { "02", Both(Grade.Rare) },
        { "63 00 00 00", Both((Kind)99) },
        { "00 00 C0 3F", Both(1.5f) },
        { "FF FF FF FF", Both<string>(null) },
        { "00 00 00 00", Both("") },
        { "03 00 00 00 EC B0 BD", Both("창") },
        { "01 00 00 00 00 00 00 00 00 65 CD 1D", Both(DateTime.UnixEpoch.AddSeconds(1.5)) },
        { "FF FF FF FF", Both<List<OldWeapon>>(null) },
        { "00 00 00 00", Both(new List<OldWeapon>()) },
        { "02 00 00 00 05 00 00 00 06 00 00 00", Both(new[] { 5, 6 }) },
        { "00 00 80 3F 00 00 00 40 00 00 40 40", Both(new Vector3(1, 2, 3)) },
        { "00 00 80 3F 00 00 00 00 00 00 00 00 00 00 80 3F", Both(new TableColor(1, 0, 0, 1)) },
        { "00", Both<TableColor?>(null) },
        { "01 00 00 80 3F 00 00 00 00 00 00 00 00 00 00 80 3F", Both<TableColor?>(new TableColor(1, 0, 0, 1)) },
        { "FF FF FF FF", Both<OldWeapon>(null) },
        // Bytes of a record: size, last index, an offset for each member, then the members
        { "18 00 00 00 01 00 00 00 10 00 00 00 14 00 00 00 07 00 00 00 00 00 00 00", Both(new OldWeapon { id = 7, name = "" }) },
        {
            "1D 00 00 00 02 00 00 00 14 00 00 00 18 00 00 00 1C 00 00 00 07 00 00 00 1E 00 00 00 02",
            Both(new VYRRandom.RandomRouletteUnit { value = 7, probability = 30, gambleClass = eCharacterClassType.Sword })
        },
        { "FF FF FF FF", Both<Effect>(null) },
        // Bytes of a union: size, key, then the record of the class that the key names
        { "1E 00 00 00 02 00 00 00 16 00 00 00 01 00 00 00 10 00 00 00 14 00 00 00 00 00 00 00 05 00", Both<Effect>(new Ice { depth = 5 }) },
        { "01 00 00 00 01 00 00 00 FF FF FF FF", Both(new Dictionary<Kind, List<Effect>> { [Kind.Sword] = null! }) },
    };

    [Theory, MemberData(nameof(Values))]
    public void Table_values_are_written_to_and_read_from_exact_bytes(string bytes, Action<string> check) => check(bytes);

    /// <summary>
    /// Returns a check that keeps the typed value in its closure, so values of different types fit
    /// into one theory. It compares the written bytes, then reads them back and expects the reader
    /// to consume exactly that many.
    /// </summary>
    static Action<string> Both<T>(T? value) => hex =>
    {
        // The constructor has registered the formatters already, so Register has to bear repeated
        // calls.
        TableFormatterRegistry.Register();
        var bytes = BinarySerializer.ToBytes(value);
        Assert.Equal(hex, BitConverter.ToString(bytes).Replace('-', ' '));
        var read = TableFormatter<T>.Instance.Deserialize(bytes, new DirtyFlag(), out var size);
        Assert.Equal(bytes.Length, size);
        Assert.Equivalent(value, read);
        // Null and empty differ only in the length, -1 or 0, so neither may turn into the other.
        Assert.Equal(value is null, read is null);
    };

    [Fact]
    public void A_table_record_is_the_same_after_writing_and_reading()
    {
        var expected = Weapon.Sample();
        var bytes = BinarySerializer.ToBytes(expected);
        Assert.Equivalent(expected, Read<Weapon>(bytes));
        Assert.Equal(bytes, BinarySerializer.ToBytes(Read<Weapon>(bytes)));
        // The offset of index n is at 8 + 4 * n, after the size and the last index, here byte 24.
        Assert.Equal(0, BitConverter.ToInt32(bytes, 8 + 4 * 4)); // the offset of index 4 is 0, because no member has it
    }

    [Fact]
    public void Local_time_is_stored_as_utc()
    {
        var local = new DateTime(2020, 6, 1, 12, 0, 0, DateTimeKind.Local);
        var read = Read<DateTime>(BinarySerializer.ToBytes(local));
        // DateTime equality ignores Kind, so Kind is compared separately.
        Assert.Equal((local.ToUniversalTime(), DateTimeKind.Utc), (read, read.Kind));
    }

    [Fact]
    public void Members_missing_in_an_old_table_file_are_empty()
    {
        var read = Read<Weapon>(BinarySerializer.ToBytes(new OldWeapon { id = 7, name = "old" }))!;
        // A missing time reads as the Unix epoch, not as default(DateTime), so the expected weapon
        // has to set it.
        Assert.Equivalent(new Weapon { id = 7, name = "old", since = DateTime.UnixEpoch }, read);
        Assert.Equal(BinarySerializer.ToBytes(new Weapon { id = 7, name = "old", since = DateTime.UnixEpoch }), BinarySerializer.ToBytes(read));
    }

    [Fact]
    public void Unknown_members_of_a_newer_table_file_are_kept_until_the_record_changes()
    {
        var bytes = BinarySerializer.ToBytes(Weapon.Sample());
        var read = Read<OldWeapon>(bytes)!;
        Assert.Equal((7, "창 Ω"), (read.id, read.name));
        // OldWeapon knows only id and name, yet the whole record survives because the bytes it was
        // read from are written back.
        Assert.Equal(bytes, BinarySerializer.ToBytes(read));
        // Setting a string forces a new encoding from the known members, which drops the others.
        read.name = "new";
        Assert.Equal(BinarySerializer.ToBytes(new OldWeapon { id = 7, name = "new" }), BinarySerializer.ToBytes(read));
    }

    [Fact]
    public void Changed_numbers_are_written_into_the_original_bytes()
    {
        var bytes = BinarySerializer.ToBytes(Weapon.Sample());
        var read = Read<Weapon>(bytes)!;
        // A number has a fixed size, so its setter writes straight into the array that was read.
        // The caller's own bytes change with it, which the last assertion shows by reading them
        // again.
        read.price = 5;
        read.parts![1].id = 33;
        Assert.True(((ITableReader)read).CanDirectCopy());
        Assert.Equal(bytes, BinarySerializer.ToBytes(read));
        Assert.Equal((5, 33), (Read<Weapon>(bytes)!.price, Read<Weapon>(bytes)!.parts![1].id));
    }

    [Fact]
    public void A_change_in_a_nested_record_is_written_to_the_file()
    {
        var expected = Weapon.Sample();
        var read = Read<Weapon>(BinarySerializer.ToBytes(expected))!;
        foreach (var weapon in new[] { expected, read })
        {
            // Strings change the length of a record, so a change in a child must also make its
            // parent encode itself anew; otherwise the old bytes would be written.
            weapon.parts![0].name = "renamed";
            weapon.origin!.name = null;
            weapon.level = 9;
        }
        Assert.Equal(BinarySerializer.ToBytes(expected), BinarySerializer.ToBytes(read));
    }

    [Fact]
    public void A_number_missing_in_an_old_table_file_can_be_set_and_saved()
    {
        var rack = Read<Rack>(BinarySerializer.ToBytes(new OldRack { weapons = [new() { id = 1 }] }))!;
        // The old bytes hold no place for price, so it cannot be written in place, and both the
        // weapon and the rack around it need a new encoding.
        rack.weapons[0].price = 70;
        Assert.Equal(70, Read<Rack>(BinarySerializer.ToBytes(rack))!.weapons[0].price);
    }

    [Fact]
    public void Table_unions_reject_unknown_subclasses()
    {
        var error = Assert.Throws<InvalidOperationException>(() => BinarySerializer.ToBytes<Effect>(new Wind()));
        Assert.Equal("Unknown subtype of Union:" + typeof(Wind).FullName, error.Message);

        var bytes = BinarySerializer.ToBytes<Effect>(new Ice());
        // Byte 4 is the lowest byte of the key, right after the four-byte size.
        bytes[4] = (byte)Element.Wind;
        Assert.Equal("Unknown unionKey type of Union: Wind", Assert.Throws<InvalidDataException>(() => Read<Effect>(bytes)).Message);
    }

    /// <summary>Cut and changed bytes are either read or refused, and never allocate more than their length allows.</summary>
    [Fact]
    public void Damaged_table_files_throw_only_InvalidDataException()
    {
        var whole = BinarySerializer.ToBytes(Weapon.Sample());
        var random = new Random(1);
        var refused = 0;
        for (var round = 0; round < 20_000; round++)
        {
            // The first rounds cut the file to 0, 1, 2 and more bytes; later ones take all of it.
            // A range of an array is a copy, so whole stays intact.
            var bytes = whole[..(round < whole.Length ? round : whole.Length)];
            // Zero to three bytes are changed. 0xFF and 0x7F are frequent because they turn
            // lengths and offsets negative or huge.
            for (var i = 0; i < round % 4 && bytes.Length > 0; i++)
                bytes[random.Next(bytes.Length)] = (byte)(random.Next(3) switch { 0 => 0xFF, 1 => 0x7F, _ => random.Next(256) });
            // Measured after the copy is made, so the limit covers only reading and writing. A
            // length must be checked against the bytes left before memory is reserved for it.
            var before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                ReadMembers(Read<Weapon>(bytes));
            }
            catch (InvalidDataException)
            {
                refused++;
            }
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
        }
        // Both outcomes have to occur, or the loop would prove nothing. The fixed seed makes the
        // count repeatable.
        Assert.InRange(refused, 1000, 19_999);
    }

    /// <summary>Reads all members, which are decoded on first access, and writes the weapon again.</summary>
    static void ReadMembers(Weapon? weapon)
    {
        if (weapon == null)
            return;
        GC.KeepAlive((weapon.id, weapon.name, weapon.grade, weapon.isSold, weapon.kind, weapon.level, weapon.price, weapon.weight, weapon.rate, weapon.since));
        GC.KeepAlive((weapon.grip, weapon.color, weapon.span, weapon.origin?.name, weapon.prices, weapon.zones, weapon.remarks));
        weapon.parts?.ForEach(part => GC.KeepAlive((part?.id, part?.name)));
        foreach (var effect in weapon.effects?.Values.SelectMany(list => list ?? []) ?? [])
            GC.KeepAlive((effect?.strength, (effect as Fire)?.heat));
        // Assigning a string marks the weapon as changed, so that ToBytes encodes the members
        // instead of copying the bytes.
        weapon.name += "";
        BinarySerializer.ToBytes(weapon);
    }

    static T? Read<T>(byte[] bytes) => TableFormatter<T>.Instance.Deserialize(bytes, new DirtyFlag(), out _);
}
