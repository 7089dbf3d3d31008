namespace Content;

/// Something that must hold in or between tables. Every class that implements it is asked, once all tables are read.
public interface ITableRule
{
    /// Tables by name, without their faulty rows.
    void Check(IReadOnlyDictionary<string, DataTable> tables, Report report);
}
