using System.Net.Sockets;
using System.Text;

/// The desktop's message bus, as far as notices need it: one call after the other, each of which waits for its answer.
sealed class NoticeBus : IDisposable
{
    const string Bus = "org.freedesktop.DBus", Notices = "org.freedesktop.Notifications";
    const int Patience = 3000; // milliseconds

    readonly Socket socket = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified) { ReceiveTimeout = Patience, SendTimeout = Patience };
    int serial;

    /// Throws an IOException or a SocketException where there is no bus.
    public NoticeBus()
    {
        try
        {
            socket.Connect(new UnixDomainSocketEndPoint(Place() ?? throw new IOException("There is no message bus.")));
            socket.Send("\0AUTH EXTERNAL\r\nDATA\r\n"u8); // the socket itself tells who we are
            string said = "";
            while (!said.Contains("OK ") || !said.EndsWith("\r\n"))
            {
                byte[] part = new byte[256];
                int length = socket.Receive(part);
                if (length == 0 || said.Contains("REJECTED")) throw new IOException("The message bus lets nobody in.");
                said += Encoding.ASCII.GetString(part, 0, length);
            }
            socket.Send("BEGIN\r\n"u8);
            Call(Bus, "Hello", "", new());
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    public void Dispose() => socket.Dispose();

    /// Whether somebody shows notices. Starts him where the desktop knows how.
    public void Check() => Call(Notices, "GetServerInformation", "", new());

    public void Show(string title, string text) =>
        Call(Notices, "Notify", "susssasa{sv}i", new Letter().Text("Morvale").Number(0).Text("").Text(title).Text(text).Number(0).Number(0).To(8).Number(-1));

    static string? Place()
    {
        string address = Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") ?? "";
        foreach (string one in address.Split(';'))
            if (one.StartsWith("unix:"))
                foreach (string part in one[5..].Split(','))
                    if (part.StartsWith("path=")) return Uri.UnescapeDataString(part[5..]);
                    else if (part.StartsWith("abstract=")) return "\0" + Uri.UnescapeDataString(part[9..]);
        return Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && File.Exists(folder + "/bus") ? folder + "/bus" : null;
    }

    /// Throws when the answer is an error.
    void Call(string target, string member, string signature, Letter body)
    {
        var fields = new Letter();
        Field(1, "o", "/" + target.Replace('.', '/'));
        Field(2, "s", target);
        Field(3, "s", member);
        Field(6, "s", target);
        if (signature != "") fields.To(8).Byte(8).Signature("g").Signature(signature);
        byte[] inside = fields.Done(), rest = body.Done();
        var head = new Letter().Byte((byte)'l').Byte(1).Byte(0).Byte(1).Number(rest.Length).Number(++serial).Number(inside.Length);
        socket.Send([.. head.Done(), .. inside, .. new byte[-inside.Length & 7], .. rest]);
        while (true)
        {
            byte[] answer = Read(16);
            int length = BitConverter.ToInt32(answer, 4), more = BitConverter.ToInt32(answer, 12);
            if (length is < 0 or > 1 << 20 || more is < 0 or > 1 << 20) throw new IOException("The message bus speaks another language.");
            Read((more + 7 & ~7) + length);
            if (answer[1] == 3) throw new IOException($"{member} was refused.");
            if (answer[1] == 2) return; // others are signals
        }

        void Field(byte code, string kind, string value) => fields.To(8).Byte(code).Signature(kind).Text(value);
    }

    byte[] Read(int count)
    {
        byte[] all = new byte[count];
        for (int at = 0, got; at < count; at += got)
            if ((got = socket.Receive(all, at, count - at, SocketFlags.None)) == 0) throw new IOException("The message bus is gone.");
        return all;
    }

    /// Values one after the other, each at a multiple of its size.
    sealed class Letter
    {
        readonly List<byte> bytes = [];

        public byte[] Done() => [.. bytes];

        public Letter To(int multiple)
        {
            while (bytes.Count % multiple != 0) bytes.Add(0);
            return this;
        }

        public Letter Byte(byte value)
        {
            bytes.Add(value);
            return this;
        }

        public Letter Number(int value)
        {
            To(4);
            bytes.AddRange(BitConverter.GetBytes(value));
            return this;
        }

        public Letter Text(string value)
        {
            byte[] text = Encoding.UTF8.GetBytes(value);
            Number(text.Length);
            bytes.AddRange(text);
            return Byte(0);
        }

        public Letter Signature(string value)
        {
            Byte((byte)value.Length);
            bytes.AddRange(Encoding.ASCII.GetBytes(value));
            return Byte(0);
        }
    }
}
