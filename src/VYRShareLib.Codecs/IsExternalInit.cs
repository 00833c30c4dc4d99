namespace System.Runtime.CompilerServices;

/// <summary>The compiler needs this class for C# records, and .NET Standard 2.0 lacks it.</summary>
static class IsExternalInit;
