/*
 * Builds in-memory library compilations from syntax trees, referencing only the core runtime
 * assemblies and VYRShareLib.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace VYRShareLibTests.Protocol;

/// <summary>Compiles small sources with wire attributes, for tests of the generator.</summary>
static class Sources
{
    /// <summary>
    /// The runtime lists its assemblies as one string of paths; samples can use only types from the
    /// four names kept here.
    /// </summary>
    static readonly MetadataReference[] References = [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
        .Where(path => Path.GetFileName(path) is "System.Runtime.dll" or "System.Private.CoreLib.dll" or "System.Collections.dll" or "VYRShareLib.dll")
        .Select(path => MetadataReference.CreateFromFile(path))];

    public static CSharpCompilation Compilation(params SyntaxTree[] trees) =>
        CSharpCompilation.Create("Sample", trees, References, new(OutputKind.DynamicallyLinkedLibrary));
}
