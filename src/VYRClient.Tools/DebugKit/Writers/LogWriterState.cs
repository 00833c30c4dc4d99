/*
 * Names a log writer's states; MLogSpreadsheetWriter needs READY before sending records.
 */
namespace Dowlit;

public enum LogWriterState { NONE = 0, INITIALIZING = 1, READY = 2, WRITING = 4, ERROR = 10 }
