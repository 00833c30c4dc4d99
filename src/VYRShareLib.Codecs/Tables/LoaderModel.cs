using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace VYRShareLib.Codecs.Tables;

/// <summary>A table loader class of the shared library. The registry finds it by the value with the same name in eLoaderType.</summary>
public sealed record LoaderModel(string Type, string Name, string Reference, bool HasFile, Mistake? Mistake)
{
    /// <summary>Returns null for classes that are not table loaders, and for those that declare their Type themselves.</summary>
    public static LoaderModel? Read(GeneratorSyntaxContext context)
    {
        if (context.SemanticModel.GetDeclaredSymbol((ClassDeclarationSyntax)context.Node) is not INamedTypeSymbol { IsAbstract: false } type)
            return null;
        // Only loaders of the shared library itself have a value in eLoaderType.
        var isLoader = MemberTypes.NameOf(type.BaseType!) == "global::VYRShareLib.BaseLoader"
            && SymbolEqualityComparer.Default.Equals(type.BaseType!.ContainingAssembly, type.ContainingAssembly);
        if (!isLoader || type.GetMembers("Type").Length > 0)
            return null;

        var value = context.SemanticModel.Compilation.GetTypeByMetadataName("VYRShareLib.eLoaderType")?.GetMembers(type.Name).FirstOrDefault();
        var reference = value?.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == "LoaderReferenceAttribute")?.ConstructorArguments[0].Value as string;
        var mistake = reference == null ? Codecs.Mistake.At(type, "TAB009", $"{type.Name} needs a value of the same name in eLoaderType, with a [LoaderReference]") : null;
        return new LoaderModel(MemberTypes.NameOf(type), type.Name, reference ?? "", MemberTypes.Has(type, "TableRecordAttribute"), mistake);
    }
}
