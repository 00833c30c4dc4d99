/*
 * Names the log categories; MLogger matches its settings entries against these exact names.
 */
namespace VYRClient;

public enum LogCategory { Default = 2, Debug = 4, InGame = 8 }
