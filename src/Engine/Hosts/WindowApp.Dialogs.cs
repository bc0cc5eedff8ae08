/*
 * Shows the system's file dialog and turns SDL's callback into a task. ShowFileDialog packs the
 * filters into native memory, hands SDL a handle to the OpenDialog and returns at once.
 * OnDialogClosed later gets the object back from that handle, completes the task and frees both,
 * so it must run exactly once for each dialog.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

public sealed unsafe partial class WindowApp
{
    /// <summary>A dialog that is open. SDL reads its filters until it has answered, possibly on another thread.</summary>
    private sealed class OpenDialog(FileDialog dialog) : IDisposable
    {
        public const int FilterCount = 2;

        /// <summary>
        /// The answer may come on SDL's thread. Without this option, the code that awaits it could
        /// run there, inside the callback and before the filters are freed.
        /// </summary>
        public TaskCompletionSource<string?> Answer { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public SDL_DialogFileFilter* Filters { get; } = Allocate([(dialog.FilterName, dialog.Extension), ("All Files", "*")]);

        private static SDL_DialogFileFilter* Allocate(ReadOnlySpan<(string Name, string Pattern)> texts)
        {
            // Native memory, because SDL keeps the address after the call and the garbage
            // collector must not move or free it.
            var filters = (SDL_DialogFileFilter*)NativeMemory.Alloc(FilterCount, (nuint)sizeof(SDL_DialogFileFilter));
            for (var i = 0; i < FilterCount; i++)
            {
                filters[i].name = (byte*)Marshal.StringToCoTaskMemUTF8(texts[i].Name);
                filters[i].pattern = (byte*)Marshal.StringToCoTaskMemUTF8(texts[i].Pattern);
            }
            return filters;
        }

        /// <summary>
        /// The texts go first, as their addresses are stored in the array that is freed last.
        /// </summary>
        public void Dispose()
        {
            for (var i = 0; i < FilterCount; i++)
            {
                Marshal.FreeCoTaskMem((nint)Filters[i].name);
                Marshal.FreeCoTaskMem((nint)Filters[i].pattern);
            }
            NativeMemory.Free(Filters);
        }
    }

    Task<string?> IHost.ShowFileDialog(FileDialog dialog)
    {
        var open = new OpenDialog(dialog);
        var settings = SDL_CreateProperties();
        SDL_SetPointerProperty(settings, SDL_PROP_FILE_DIALOG_WINDOW_POINTER, (nint)_window);
        SDL_SetPointerProperty(settings, SDL_PROP_FILE_DIALOG_FILTERS_POINTER, (nint)open.Filters);
        SDL_SetNumberProperty(settings, SDL_PROP_FILE_DIALOG_NFILTERS_NUMBER, OpenDialog.FilterCount);
        SDL_SetStringProperty(settings, SDL_PROP_FILE_DIALOG_TITLE_STRING, dialog.Title);
        SDL_SetStringProperty(settings, SDL_PROP_FILE_DIALOG_ACCEPT_STRING, dialog.Accept);
        if (dialog.Location != null) SDL_SetStringProperty(settings, SDL_PROP_FILE_DIALOG_LOCATION_STRING, dialog.Location);
        var kind = dialog.Saves ? SDL_FileDialogType.SDL_FILEDIALOG_SAVEFILE : SDL_FileDialogType.SDL_FILEDIALOG_OPENFILE;
        // While the dialog is open, perhaps nothing managed refers to the object, so the handle
        // keeps it alive. The callback frees it.
        SDL_ShowFileDialogWithProperties(kind, &OnDialogClosed, GCHandle.ToIntPtr(GCHandle.Alloc(open)), settings);
        SDL_DestroyProperties(settings);
        return open.Answer.Task;
    }

    /// <summary>No list means an error; an empty list or path means that the user cancelled.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnDialogClosed(nint data, byte** paths, int filter)
    {
        var handle = GCHandle.FromIntPtr(data);
        using var open = (OpenDialog)handle.Target!;
        handle.Free();
        // Only the first path counts. A cancelled dialog gives a null first entry, which becomes a
        // null string and so a null answer; an error is thrown where the task is awaited.
        if (paths == null) open.Answer.SetException(new NotSupportedException(SDL_GetError()));
        else open.Answer.SetResult(Marshal.PtrToStringUTF8((nint)paths[0]) is { Length: > 0 } path ? path : null);
    }
}
