using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>A pair of shaders, with the places of the values that they read.</summary>
sealed unsafe class ShaderProgram
{
    readonly Dictionary<string, int> _places = [];

    public uint Id { get; }
    /// <summary>The camera pass for which the program has its values.</summary>
    public int PreparedFor { get; set; }

    /// <param name="defines">Words that switch parts of the shaders on, separated by spaces.</param>
    public ShaderProgram(string vertex, string fragment, string defines = "")
    {
        var head = new StringBuilder("#version 330\n");
        foreach (var word in defines.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            head.Append("#define ").Append(word.Replace('=', ' ')).Append('\n');
        head.Append("#line 1\n");
        fixed (byte* v = Source(head, vertex), f = Source(head, fragment)) Id = Rlgl.LoadShaderCode((sbyte*)v, (sbyte*)f);
        if (Id == 0 || Id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The graphics driver refuses the shaders {vertex} and {fragment} ({defines})");
    }

    public void Use() => Rlgl.EnableShader(Id);

    public void Set(string name, float value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);
    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);
    public void Set(string name, int value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Int, 1);
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Rlgl.SetUniform(Place(name), first, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    int Place(string name)
    {
        if (_places.TryGetValue(name, out var place))
            return place;
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0')) place = Rlgl.GetLocationUniform(Id, (sbyte*)text);
        return _places[name] = place;
    }

    static byte[] Source(StringBuilder head, string name) => Encoding.ASCII.GetBytes(head + Text(name) + '\0');

    /// <summary>A line "#include NAME" stands for the shader file of that name.</summary>
    static string Text(string name)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(name + ".glsl")
            ?? throw new InvalidOperationException($"No shader is named {name}");
        using var reader = new StreamReader(stream);
        return Regex.Replace(reader.ReadToEnd(), @"#include (\w+)", static line => Text(line.Groups[1].Value));
    }
}
