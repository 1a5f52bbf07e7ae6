using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Rosette.Server;

/// <summary>
/// The server's SQLite database and its transactions. Writers take turns on one connection and wait without blocking a
/// thread. Readers take no lock: each has a connection from a pool and sees the last commit.
/// </summary>
internal sealed class Database : IAsyncDisposable
{
    /// <summary>How long a writer waits for the servers of other games that share the file.</summary>
    private static readonly TimeSpan LockTimeout = TimeSpan.FromSeconds(30);

    /// <summary>A power cut costs the commits of this time at most.</summary>
    private static readonly TimeSpan SyncDelay = TimeSpan.FromSeconds(1);

    private readonly string file;
    private readonly Store writer;
    private readonly SemaphoreSlim writeLock = new(1);
    private readonly ConcurrentStack<Store> idleReaders = new();
    private readonly Timer syncTimer;
    private readonly Lock syncLock = new();
    private int isSyncDue;
    private volatile bool isClosed;

    public Database(string file)
    {
        this.file = file;
        writer = new Store(file);

        // With a write-ahead log, a commit outlives the process without waiting for the disk, and readers block nobody.
        writer.Execute("PRAGMA journal_mode = WAL");
        writer.Execute("PRAGMA synchronous = NORMAL");
        syncTimer = new Timer(_ => Sync());
    }

    /// <summary>Whether the disk is full or the file belongs to another user. What was stored before is still good.</summary>
    public static bool IsUnwritable(Exception error) => error is UnauthorizedAccessException or SqliteException
    {
        SqliteErrorCode: raw.SQLITE_FULL or raw.SQLITE_IOERR or raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN,
    };

    public ValueTask<Transaction> Begin(bool readOnly) => readOnly ? new(BeginRead()) : BeginWrite();

    public async ValueTask DisposeAsync()
    {
        await writeLock.WaitAsync();
        isClosed = true;
        await syncTimer.DisposeAsync();
        CloseIdleReaders();
        writer.Dispose();
        writeLock.Release();
    }

    private Transaction BeginRead()
    {
        if (!idleReaders.TryPop(out Store? reader))
        {
            reader = new Store(file);
            reader.Execute("PRAGMA query_only = ON");
        }

        reader.Execute("BEGIN");
        return new(reader, Release);
    }

    private async ValueTask<Transaction> BeginWrite()
    {
        await writeLock.WaitAsync();
        try
        {
            ObjectDisposedException.ThrowIf(isClosed, this);
            long start = Stopwatch.GetTimestamp();
            while (!writer.TryBeginWrite())
            {
                if (Stopwatch.GetElapsedTime(start) > LockTimeout)
                    throw new TimeoutException($"Another program keeps {file} locked.");
                await Task.Delay(1);
            }

            return new(writer, Release);
        }
        catch
        {
            writeLock.Release();
            throw;
        }
    }

    private void Release(Store store)
    {
        if (store == writer)
        {
            if (Interlocked.Exchange(ref isSyncDue, 1) == 0)
                syncTimer.Change(SyncDelay, Timeout.InfiniteTimeSpan);
            writeLock.Release();
            return;
        }

        idleReaders.Push(store);
        if (isClosed)
            CloseIdleReaders();
    }

    /// <summary>Brings all commits to the disk, while others read and write.</summary>
    private void Sync()
    {
        Volatile.Write(ref isSyncDue, 0);
        try
        {
            // While a slow disk is still at the last sync, SQLite would skip this one.
            lock (syncLock)
            {
                using var store = new Store(file);
                store.Execute("PRAGMA wal_checkpoint");
            }
        }
        catch (SqliteException)
        {
            // A full disk also fails the next commit, and that one has somebody to tell.
        }
    }

    private void CloseIdleReaders()
    {
        while (idleReaders.TryPop(out Store? reader))
            reader.Dispose();
    }
}

/// <summary>An open transaction. Disposing rolls back what was not committed and gives the connection back.</summary>
internal sealed class Transaction(Store store, Action<Store> release) : IDisposable
{
    private readonly int rowsWrittenBefore = store.RowsWritten;

    public Store Store => store;

    public bool HasWritten => store.RowsWritten != rowsWrittenBefore;

    public void Commit() => store.Execute("COMMIT");

    public void Dispose()
    {
        try
        {
            if (store.IsInTransaction)
                store.Execute("ROLLBACK");
        }
        finally
        {
            release(store);
        }
    }
}
