namespace Content;

/// Something that must hold in or between tables. Every class that implements it is asked, once all tables are read.
public interface ITableRule
{
    /// Tables by the ids of their books, without their faulty rows. Some may be missing.
    void Check(IReadOnlyDictionary<string, DataTable> tables, Report report);
}
