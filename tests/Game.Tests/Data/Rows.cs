using Morvale.Utils;

namespace Game.Tests;

/// Tables of a few rows.
static class Rows
{
    public static T Fill<T, J>(this CoreDataManager<T, J> table, params J[] rows) where T : CoreDataManager<T, J>, new()
    {
        MVCoroutineUtil.WaitCoroutine(table.Initialization(rows));
        return (T)table;
    }
}
