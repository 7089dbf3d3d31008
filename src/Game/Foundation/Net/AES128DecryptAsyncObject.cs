/*
 * Feeds CBC data to a single decryptor, one piece of READ_SIZE a frame, so the chain carries over
 * from piece to piece, and passes the plain bytes to a callback at the end.
 */
namespace Morvale.Net;

public static partial class MVNetUtils
{
    /// Decrypts a large block without holding up the screen.
    public sealed class AES128DecryptAsyncObject(byte[] dataBytes, byte[] aesKey, byte[] dataIV, Action<byte[]> onComplete)
    {
        /// Encrypted bytes a frame.
        public const int READ_SIZE = 524288;

        readonly byte[] dataBytes = dataBytes, aesKey = aesKey, dataIV = dataIV;
        readonly Action<byte[]> onComplete = onComplete;

        public Steps Decrypt()
        {
            CheckLength(dataBytes);
            using var aes = Cipher(aesKey);
            using var decryptor = aes.CreateDecryptor(aesKey, dataIV);
            var plain = new byte[dataBytes.Length];
            int written = 0;
            for (int position = 0; position < dataBytes.Length;)
            {
                int count = Math.Min(READ_SIZE, dataBytes.Length - position);
                // The decryptor holds back the latest block, which may be padding, so written
                // trails position by 16: after a first piece of 524288 it is 524272.
                written += decryptor.TransformBlock(dataBytes, position, count, plain, written);
                position += count;
                yield return Wait.Frame;
            }
            // Releases the held block without its padding. Bad padding throws here, before
            // onComplete is reached.
            var last = decryptor.TransformFinalBlock([], 0, 0);
            last.CopyTo(plain, written);
            onComplete(plain[..(written + last.Length)]);
        }
    }
}
