/*
 * Pins down the behaviour of the general helpers: CSV and text parsing, random numbers, matrices,
 * colours, encrypted settings, a dictionary and the routine system. The tests are independent and
 * mostly compare a result with a fixed value. Those for routines step the manager by hand through
 * Passes, so the number of updates is exact.
 */
using System.Collections;
using System.Numerics;
using System.Security.Cryptography;
using Engine;
using M;

namespace ClientTests;

public sealed class UtilityTests : HeadlessGame
{
    /// <summary>
    /// A comma before a line break leaves an empty last field, but one at the end of the text does
    /// not. A carriage return alone ends a row, while a line feed alone stays in the field. A line
    /// break at the very end adds no row.
    /// </summary>
    [Theory]
    [InlineData("a,b\r\nc,d", "[a][b] [c][d]")]
    [InlineData("a,b,\r\na,b,", "[a][b][] [a][b]")]
    [InlineData("a\rb,\"c\"\rd", "[a] [b][c] [d]")]
    [InlineData("a,\"b,\r\nc\"\r\n", "[a][b,\r\nc]")]
    [InlineData("\"say \"\"hi\"\"\"", "[say \"hi\"]")]
    [InlineData("\"x\"y,z", "[xy,z]")]
    [InlineData("\"\"", "[]")]
    [InlineData("a\nb,c", "[a\nb][c]")]
    public void MCSVReader_parses_quotes_line_breaks_and_empty_fields(string text, string rows) =>
        Assert.Equal(rows, string.Join(' ', MCSVReader.Parse(text).resultData.Select(static row => string.Concat(row.Select(static field => $"[{field}]")))));

    /// <summary>
    /// Start and length count letters together with their marks, not chars. In the second case,
    /// position 1 is therefore b with its mark, although a and its mark take two chars.
    /// </summary>
    [Theory]
    [InlineData("abc", 0, 1, "a")]
    [InlineData("a\u0301b\u0302c", 1, 1, "b\u0302")]
    [InlineData("a\u0301b", 0, 2, "a\u0301b")]
    public void SubstringEx_keeps_combining_marks_with_their_letters(string text, int start, int length, string part) =>
        Assert.Equal(part, MUtilString.SubstringEx(text, start, length));

    /// <summary>
    /// Fixed results reveal any change to the algorithm, which would alter sequences that depend on
    /// a seed.
    /// </summary>
    [Fact]
    public void MRandom_returns_fixed_numbers_for_a_seed() => Assert.Equal((-1170105035, 0), (new MRandom(42).nextInt(), new MRandom(42).nextInt(10)));

    [Fact]
    public void Scale_and_rotation_are_extracted_from_a_matrix()
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(new(1, 1, 0)), MathF.PI);
        var scale = new Vector3(2, 3, 4);
        var matrix = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(turn);
        Assert.Equal(0, Vector3.Distance(scale, MUtil3D.GetScale(matrix)), 0.001f);
        // A quaternion and its negative describe the same rotation, so the dot product may be 1 or
        // -1.
        Assert.Equal(1, Math.Abs(Quaternion.Dot(turn, MUtil3D.GetRotation(matrix))), 0.001f);
    }

    [Fact]
    public void Colours_are_converted_between_RGB_and_HSV()
    {
        Assert.Equal(new MHsvColor(120, 1, 1), MUtilColor.ConvertRgbToHsv(new Color(0, 1, 0)));
        Assert.Equal(new Color(1, 0, 1), MUtilColor.ConvertHsvToRgb(300, 1, 1));
        var bands = MUtilColor.GenerateHSVTexture(2, 90);
        // Ninety rows cover 360 degrees, so row 30 has a hue of 30 * 4 = 120, which is green. Row
        // 0 is red.
        Assert.Equal((new Color(1, 0, 0), new Color(0, 1, 0)), (MUtilColor.GetPixel(bands, 1, 0), MUtilColor.GetPixel(bands, 0, 30)));
        // The last pixel in memory is pure red, the colour of row 0, so rows are stored with row 0
        // at the end.
        Assert.Equal([255, 0, 0, 255], bands.Pixels[^4..]);
    }

    [Fact]
    public void An_encrypted_settings_file_can_be_read_only_under_its_own_name()
    {
        new MXMLProperty("options", MXMLProperty.TYPE.PERSISTANT).setProperty("volume", 0.1f);
        var path = Path.Combine(UserFiles.Folder, "M", "MXMLProperty", "options.xml");
        // Setting the property has already written the file, without a separate save. Eight bytes
        // of the header are left open, and those around them are fixed.
        Assert.True(File.ReadAllBytes(path) is [8, 0, _, _, _, _, _, _, _, _, 100, 0, ..]);
        var store = new MXMLProperty("options", MXMLProperty.TYPE.PERSISTANT);
        Assert.Equal((0.1f, true, 0), (store.GetFloat("volume", 1), store.GetBool("mute", defaultValue: true), store.GetInt("absent")));

        // The content is the same and just the name differs, so the failure shows that the name
        // takes part in reading the file.
        File.Copy(path, Path.Combine(UserFiles.Folder, "M", "MXMLProperty", "another.xml"));
        Assert.ThrowsAny<Exception>(static () => new MXMLProperty("another", MXMLProperty.TYPE.PERSISTANT));
    }

    [Fact]
    public void Encryption_with_invalid_parameters_throws()
    {
        Assert.Throws<ArgumentNullException>(static () => MCryptor.EncryptAES([1], [2], null!));
        Assert.Throws<ArgumentOutOfRangeException>(static () => MCryptor.EncryptAESWithSaltAndIteration([1], [2], saltData: null, 40000));
        // Plain text is passed as if it were encrypted, which must throw instead of returning
        // garbage.
        Assert.Throws<CryptographicException>(static () => MCryptor.DecryptAESWithSaltAndIteration("<Root/>"u8.ToArray(), [2]));
    }

    [Fact]
    public void SerializableDictionary_finds_its_keys_after_loading_and_removing()
    {
        // The lists are filled directly, as loading does, so the dictionary has to build its index
        // from them. Removing "a" moves b and c forward by one; an index that kept the old
        // positions would then return the wrong value for "c".
        var loaded = new SerializableDictionary<string, int> { KeysList = ["a", "b", "c"], ValuesList = [1, 2, 3] };
        Assert.True(loaded.Remove("a"));
        loaded["b"] = 20;
        loaded["d"] = 4;
        Assert.Equal((3, -1), (loaded["c"], loaded.Get("a", -1)));
        Assert.Equal([20, 3, 4], loaded.Select(static entry => entry.Value));
    }

    [Fact]
    public void A_routine_sequence_needs_two_passes_for_each_entry()
    {
        var sequence = new MRoutineSequencce().AddRoutine(new MRoutineBool { value = true }, new MRoutineBool { value = true }).Start();
        // Two entries with two passes each make four, and the sequence reports its end in the
        // fifth.
        Passes(4);
        Assert.False(sequence.IsDone);
        Passes(1);
        Assert.True(sequence.IsDone);
    }

    [Fact]
    public void A_restarted_routine_advances_one_step_per_update_even_if_another_routine_throws()
    {
        var steps = 0;
        MRoutiner.StartRoutine(Throw());
        // Count adds one step before its yield and one after it, and OnComplete starts it again,
        // so it runs on until Stop. Two passes and then eight after the restart give ten steps.
        var routine = new MRoutineMethod(Count).OnComplete(static done => ((IMRoutine)done).Start()).Start();
        Passes(2);
        routine.ReStart();
        Passes(8);
        Assert.Equal(10, steps);
        routine.Stop();
        Passes(2);
        Assert.Equal(10, steps);
        ExpectError("thrown");

        IEnumerator Count()
        {
            steps++;
            yield return null;
            steps++;
        }

        static IEnumerator Throw()
        {
            yield return null;
            throw new InvalidOperationException("thrown");
        }
    }

    [Fact]
    public void A_routine_started_and_stopped_within_one_pass_is_no_longer_updated()
    {
        var waiting = new MRoutineBool { value = true };
        new MRoutineBool { value = true }.OnComplete(_ => waiting.Start().Stop()).Start();
        Passes(2);
        // Starts the routine without registering it, so no pass should update it. If the earlier
        // Start had left it in the manager, these passes would finish it at once, as its value is
        // true.
        waiting.Start(regist: false);
        Passes(2);
        Assert.False(waiting.IsDone);
    }

    static void Passes(int count)
    {
        for (var pass = 0; pass < count; pass++)
            MRoutineManager.UpdateRoutineEditor();
    }
}
