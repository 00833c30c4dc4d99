namespace System.Runtime.CompilerServices;

/// <summary>Needed for records, because .NET Standard 2.0 lacks it.</summary>
static class IsExternalInit;
