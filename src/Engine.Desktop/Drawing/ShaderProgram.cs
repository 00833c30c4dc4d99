/*
 * Builds an OpenGL program from two embedded shader files, with the same defines placed before
 * both. Use has to come before Set, because the uniform calls write to whichever program is
 * current. PreparedFor starts at 0, while SurfacePainter counts its passes from 1, so a new
 * program gets its shared uniforms at its first use there.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A vertex and a fragment shader, with the locations of their uniforms.</summary>
sealed class ShaderProgram
{
    readonly Dictionary<string, int> _locations = [];

    public uint Id { get; }
    /// <summary>Number of the pass whose uniforms are set.</summary>
    public int PreparedFor { get; set; }

    /// <param name="defines">Preprocessor defines, separated by spaces: "NAME" or "NAME=VALUE".</param>
    public ShaderProgram(string vertex, string fragment, string defines = "")
    {
        // The version has to precede all other code, so the shader files can't state it
        // themselves. "SOFT BONES=4" adds the lines "#define SOFT" and "#define BONES 4".
        var head = new StringBuilder("#version 330\n");
        foreach (var word in defines.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            head.Append("#define ").Append(word.Replace('=', ' ')).Append('\n');
        // Restarts the line count, so that the defines don't shift the line numbers in the
        // driver's messages.
        head.Append("#line 1\n");
        Id = Gl.CreateProgram();
        Attach(ShaderType.VertexShader, head + ReadSource(vertex));
        Attach(ShaderType.FragmentShader, head + ReadSource(fragment));
        Gl.LinkProgram(Id);
        if (Gl.GetProgram(Id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"The graphics driver rejects the shaders {vertex} and {fragment} ({defines}): {Gl.GetProgramInfoLog(Id)}");
    }

    void Attach(ShaderType type, string source)
    {
        var shader = Gl.CreateShader(type);
        Gl.ShaderSource(shader, source);
        Gl.CompileShader(shader);
        // Only logged, because linking then fails too and throws.
        if (Gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            Log.Info(Gl.GetShaderInfoLog(shader));
        Gl.AttachShader(Id, shader);
        // Deleted together with the program.
        Gl.DeleteShader(shader);
    }

    public void Use() => Gl.UseProgram(Id);

    public void Set(string name, float value) => Gl.Uniform1(LocationOf(name), value);
    public void Set(string name, Vector2 value) => Gl.Uniform2(LocationOf(name), value);
    public void Set(string name, Vector3 value) => Gl.Uniform3(LocationOf(name), value);
    public void Set(string name, Vector4 value) => Gl.Uniform4(LocationOf(name), value);
    public void Set(string name, int value) => Gl.Uniform1(LocationOf(name), value);
    /// <summary>
    /// Passes the 16 floats from M11 on, untransposed. OpenGL reads the rows as columns, which
    /// turns the row-vector matrices of System.Numerics into ones that shaders multiply from the
    /// left.
    /// </summary>
    public void Set(string name, in Matrix4x4 value) => Gl.UniformMatrix4(LocationOf(name), 1, false, in value.M11);
    public void Set(string name, ReadOnlySpan<Vector4> values) => Gl.Uniform4(LocationOf(name), MemoryMarshal.Cast<Vector4, float>(values));

    /// <summary>
    /// Asks the driver once for each name. A uniform that this variant lacks gets -1, which is kept
    /// as well; OpenGL ignores writes to it, so callers may set uniforms that only some variants
    /// have.
    /// </summary>
    int LocationOf(string name)
    {
        if (_locations.TryGetValue(name, out var location))
            return location;
        location = Gl.GetUniformLocation(Id, name);
        _locations[name] = location;
        return location;
    }

    /// <summary>Reads a shader file, and replaces each "#include NAME" by the file of that name.</summary>
    static string ReadSource(string name)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream(name + ".glsl")
            ?? throw new InvalidOperationException($"There is no shader file {name}.glsl");
        using var reader = new StreamReader(stream);
        // Included files may include others, but not in a circle, as the recursion would not end.
        // The pattern stops at a dot: "#include noise" reads noise.glsl.
        return Regex.Replace(reader.ReadToEnd(), @"#include (\w+)", static line => ReadSource(line.Groups[1].Value));
    }
}
