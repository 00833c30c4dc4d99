/*
 * Sets up pipelines that turn attributed or derived classes into models and hand these to the
 * source writers. Table records feed two outputs: one per record for its reader, and one over all
 * records for the registry and the references. Whether the compilation is the shared library
 * itself decides which of the collected outputs appear and what form they take. Mistakes travel
 * inside the models, because diagnostics can be reported only in the output steps.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace VYRShareLib.Codecs.Tables;

/// <summary>Generates readers and writers for the classes that table files contain, which are marked with [TableRecord] or [CsvRecord].</summary>
[Generator]
public sealed class TableGenerator : IIncrementalGenerator
{
    /// <summary>
    /// Only declares the steps; the compiler runs the lambdas later and may reuse earlier results.
    /// The lambdas are static so that they capture no state between runs.
    /// </summary>
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The reader and the formatter of each table record.
        var records = context.SyntaxProvider.ForAttributeWithMetadataName(
            "VYRShareLib.TableRecordAttribute",
            static (_, _) => true,
            static (c, _) => RecordDescription.Read((INamedTypeSymbol)c.TargetSymbol));
        context.RegisterSourceOutput(records, static (output, record) =>
        {
            foreach (var mistake in record.Mistakes)
                output.ReportDiagnostic(mistake.ToDiagnostic());
            // RegistrySource uses the same condition before it emits the creation of a record's
            // formatter, so the two must change together. An abstract record without a union
            // cannot be created and gets no source.
            if (record.Mistakes.Count == 0 && (!record.IsAbstract || record.Union != null))
                output.AddSource($"{record.Namespace}.{record.FlatName}.Table.g.cs", RecordSource.Write(record));
        });

        // Reports members that have an [Index], although their class is no table record.
        var strays = context.SyntaxProvider.ForAttributeWithMetadataName(
            "VYRShareLib.IndexAttribute",
            static (_, _) => true,
            static (c, _) => RecordDescription.ReadStray(c.TargetSymbol)).Where(static m => m != null);
        context.RegisterSourceOutput(strays, static (output, mistake) => output.ReportDiagnostic(mistake!.ToDiagnostic()));

        // Whether the code belongs to VYRShareLib itself, which declares the registry. Other projects add their records to it.
        var isLibrary = context.CompilationProvider.Select(static (c, _) =>
            SymbolEqualityComparer.Default.Equals(c.GetTypeByMetadataName("VYRShareLib.TableFormatterRegistry")?.ContainingAssembly, c.Assembly));
        // The library gets this file even without records, while other assemblies need one to get
        // an installer. Comparing ImmutableArrays looks at the backing array, not the elements, so
        // the collected records are wrapped first.
        context.RegisterSourceOutput(records.Collect().Select(static (r, _) => new EquatableArray<RecordModel>(r)).Combine(isLibrary), static (output, source) =>
        {
            var (all, isLibrary) = source;
            if (isLibrary || all.Count > 0)
                output.AddSource("TableFormatterRegistry.g.cs", RegistrySource.Write(all, isLibrary));
            // Works on all records, including those with mistakes, so a target with a mistake
            // elsewhere can still be found.
            if (isLibrary)
                output.AddSource("TableReference.g.cs", ReferenceSource.Write(all, output.ReportDiagnostic));
        });

        // The readers of CSV records.
        var csv = context.SyntaxProvider.ForAttributeWithMetadataName(
            "VYRShareLib.CsvRecordAttribute",
            static (_, _) => true,
            static (c, _) => CsvModel.Read((INamedTypeSymbol)c.TargetSymbol));
        // Read returns a sequence of models for each attributed class, so SelectMany flattens them
        // before they are collected into one file.
        context.RegisterSourceOutput(csv.SelectMany(static (c, _) => c).Collect().Select(static (c, _) => new EquatableArray<CsvModel>(c)).Combine(isLibrary),
            static (output, source) =>
        {
            var (classes, isLibrary) = source;
            // CsvSource silently leaves out models with mistakes, so this is where the user learns
            // why a record is missing.
            foreach (var mistake in classes.SelectMany(c => c.Mistakes))
                output.ReportDiagnostic(mistake.ToDiagnostic());
            if (classes.Count > 0)
                output.AddSource("CsvClass.g.cs", CsvSource.Write(classes, isLibrary));
        });

        // The members of DataManager for the classes that derive from BaseLoader.
        var loaders = context.SyntaxProvider.CreateSyntaxProvider(
            static (node, _) => node is ClassDeclarationSyntax { BaseList: { } bases } && bases.Types.Any(t => t.Type is IdentifierNameSyntax { Identifier.ValueText: "BaseLoader" }),
            static (c, _) => LoaderModel.Read(c)).Where(static l => l != null).Select(static (l, _) => l!);
        // The syntax filter only looks for the plain name BaseLoader in the base list, so it is
        // cheap but may match a different class. LoaderModel.Read checks the symbol and returns
        // null for those, which the pipeline drops.
        context.RegisterSourceOutput(loaders.Collect().Select(static (l, _) => new EquatableArray<LoaderModel>(l)).Combine(isLibrary), static (output, source) =>
        {
            var (all, isLibrary) = source;
            foreach (var loader in all)
            {
                if (loader.Mistake != null)
                    output.ReportDiagnostic(loader.Mistake.ToDiagnostic());
            }
            // Runs even with no loaders, and then writes DataManager methods whose switches have
            // only the default case.
            if (isLibrary)
                output.AddSource("DataManager.Loaders.g.cs", LoaderSource.Write(all));
        });
    }
}
